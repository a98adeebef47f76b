using Dunefall.Engine.Assets;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;

namespace Dunefall.Game.DevTools;

/// <summary>Prepared saves from which a developer can start.</summary>
public sealed class SavePresetsConfig : ConfigurationAsset
{
    public List<GlobalSaveConfig> gameSaves = [];

    public IReadOnlyList<GlobalSaveConfig> GameSaves => gameSaves;

    public void AddSave(GlobalSaveConfig save) => gameSaves.Add(save);

    /// <summary>Replaces the current save by this one and restarts the scene.</summary>
    public static void LoadSave(GlobalSaveConfig load)
    {
        DiNodeExternal.Get<SaveService>()!.LockSetSaves = true;
        SaveService.SetGlobalConfig(load);
        User.GetData().ReadWallet();
        SceneLoadUtility.RestartScene();
    }
}
