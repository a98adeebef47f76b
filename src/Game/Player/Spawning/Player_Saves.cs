using Dunefall.Engine.Storage;
using Dunefall.Game.Core;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;

namespace Dunefall.Game.Player.Spawning;

/// <summary>Saves where the hero stands in each place, and tells whether the game is played for the first
/// time.</summary>
[ExecutionOrder(Turn.World)]
public sealed class Player_Saves : Component
{
    public sealed class SaveStruct
    {
        public Vector3 playerPosition;

        /// <summary>Direction in which the hero looked, in degrees.</summary>
        public float playerTurn;
    }

    const string Key = "player";
    const string FirstLaunchKey = "first_launch";

    SaveService? saveService;

    public bool IsFirstLaunch { get; private set; }

    /// <summary>Saved as the hero's position while something leads him away from it.</summary>
    public Transform? returnPoint;

    /// <summary>Where the hero stood when he was last in this scene; null if he never was.</summary>
    public SaveStruct? Place => saveService?.GetSaveData(Key, out SaveStruct? save) == true ? save : null;

    /// <summary>Position from <see cref="Place"/>, or from an older save, which had one position for all scenes.
    /// Without any save, the hero's current position.</summary>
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

    /// <summary>Does nothing, because the position is read from the save when it is needed.</summary>
    public void LoadSaves() { }

    void Save()
    {
        var place = returnPoint ?? transform;
        saveService!.SetSaveData(Key,
            new SaveStruct { playerPosition = place.Position, playerTurn = place.EulerAngles.Y });
    }
}
