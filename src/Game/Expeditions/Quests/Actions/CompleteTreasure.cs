using Dunefall.Engine.Scenes;
using Dunefall.Game.Expeditions.Data;
using Dunefall.Game.Quests.Actions;

namespace Dunefall.Game.Expeditions.Quests.Actions;

/// The hero has found something that everybody will know of.
public sealed class CompleteTreasure : GameAction
{
    public required ExpeditionTreasureType threasure;

    public override void OnStartAction(SceneObject owner) { }

    public override void FireAction()
    {
        if (threasure.CanBeCompleteWithouGoal)
            threasure.SetComplete();
    }
}
