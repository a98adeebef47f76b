using Dunefall.Engine.Scenes;
using Dunefall.Game.Expeditions.Travel;
using Dunefall.Game.Quests.Actions;

namespace Dunefall.Game.Expeditions.Quests.Actions;

/// <summary>Closes the way out, or opens it. While the step runs it may be the other way round.</summary>
public sealed class LockExpeditionEnterZone : GameAction
{
    public required ExpeditionEnterTrigger enterTrigger;
    public bool LockOnStart;
    public bool isLocked;

    /// <summary>What whoever comes there reads.</summary>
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
