using Dunefall.Engine.Scenes;
using Dunefall.Game.Expeditions.Data;
using Dunefall.Game.Quests.Actions;

namespace Dunefall.Game.Expeditions.Quests.Actions;

/// <summary>The hero has found something that everybody will know of.</summary>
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
