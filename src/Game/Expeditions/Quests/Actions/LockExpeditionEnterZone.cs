using Dunefall.Game.Expeditions.Travel;
using Dunefall.Game.Quests.Actions;

namespace Dunefall.Game.Expeditions.Quests.Actions;

/// <summary>Closes or opens an exit at the end of the step. With <see cref="LockOnStart"/> it is the other way round
/// while the step runs.</summary>
public sealed class LockExpeditionEnterZone : GameAction
{
    public required ExpeditionEnterTrigger enterTrigger;
    public bool LockOnStart;
    public bool isLocked;

    /// <summary>English text that tells the player why the exit is closed.</summary>
    public string msg = "";
    public string localizationKey = "";

    public override void OnStartAction(SceneObject owner)
    {
        if (LockOnStart)
            Set(!isLocked);
    }

    public override void FireAction() => Set(isLocked);

    void Set(bool locked)
    {
        enterTrigger.SetLocalizationKey(localizationKey);
        enterTrigger.SetLocked(locked, msg);
    }
}
