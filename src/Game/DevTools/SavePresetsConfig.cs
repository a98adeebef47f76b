using System.Collections.Generic;
using Dunefall.Engine.Assets;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;

namespace Dunefall.Game.DevTools;

/// <summary>Whole saves to begin from.</summary>
public sealed class SavePresetsConfig : ConfigurationAsset
{
    public List<GlobalSaveConfig> gameSaves = [];

    public IReadOnlyList<GlobalSaveConfig> GameSaves => gameSaves;

    public void AddSave(GlobalSaveConfig save) => gameSaves.Add(save);

    /// <summary>Puts it in the place of the save being played, and begins the scene again with it.</summary>
    public static void LoadSave(GlobalSaveConfig load)
    {
        DiNodeExternal.Get<SaveService>()!.LockSetSaves = true;
        SaveService.SetGlobalConfig(load);
        User.GetData().ReadWallet();
        SceneLoadUtility.RestartScene();
    }
}
