using System.Numerics;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;

namespace Dunefall.Game.Player.Spawning;

/// <summary>Remembers where the hero was in each place, and whether the game was ever played before.</summary>
[ExecutionOrder(Turn.World)]
public sealed class Player_Saves : Component
{
    public sealed class SaveStruct
    {
        public Vector3 playerPosition;

        /// <summary>Where he looked, in degrees.</summary>
        public float playerTurn;
    }

    const string Key = "player";
    const string FirstLaunchKey = "first_launch";

    SaveService? saveService;

    public bool IsFirstLaunch { get; private set; }

    /// <summary>Where he belongs while something leads him away.</summary>
    public Transform? wayBack;

    /// <summary>Where he stood when he was last here.</summary>
    public SaveStruct? Place => saveService?.GetSaveData(Key, out SaveStruct? save) == true ? save : null;

    /// <summary>The same, or what an earlier version knew, which had one place for all scenes; without a save, where he
    /// is.</summary>
    public Vector3 SavePosition => Place?.playerPosition
        ?? (SaveService.GetExternalSaveData(Key, out SaveStruct? save) ? save.playerPosition : transform.Position);

    protected override void OnCreate()
    {
        saveService = DiNodeExternal.Get<SaveService>();
        IsFirstLaunch = Preferences.GetInt(FirstLaunchKey) != 1;
        if (IsFirstLaunch)
            Preferences.Set(FirstLaunchKey, 1);
    }

    protected override void OnEnable() => saveService?.onSaveCallback += Save;
    protected override void OnDisable() => saveService?.onSaveCallback -= Save;

    /// <summary>The position waits in the save until somebody asks for it.</summary>
    public void LoadSaves() { }

    void Save()
    {
        var place = wayBack ?? transform;
        saveService!.SetSaveData(Key,
            new SaveStruct { playerPosition = place.Position, playerTurn = place.EulerAngles.Y });
    }
}
