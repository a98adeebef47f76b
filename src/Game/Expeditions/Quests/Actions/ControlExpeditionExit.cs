using Dunefall.Game.Core.Levels;
using Dunefall.Game.Expeditions.Travel;
using Dunefall.Game.Quests.Actions;

namespace Dunefall.Game.Expeditions.Quests.Actions;

/// <summary>Hides the exit while the step runs and shows it afterwards. With <see cref="enable"/> off, the other way
/// round.</summary>
public sealed class ControlExpeditionExit : GameAction
{
    SceneObject? exit;

    public bool enable;

    public override void OnStartAction(SceneObject owner)
    {
        exit = World.actualWorld?.GetInChildren<ExpeditionEnterTrigger>(includeInactive: true)?.sceneObject;
        exit?.SetActive(!enable);
    }

    public override void FireAction() => exit?.SetActive(enable);
}
