using Dunefall.Game.Expeditions.Data;
using Dunefall.Game.Expeditions.Visit;
using Dunefall.Game.Quests.Actions;

namespace Dunefall.Game.Expeditions.Quests.Actions;

/// <summary>Marks a treasure as found in all scenes. On a journey it also counts among that journey's finds.</summary>
public sealed class CompleteTreasure : GameAction
{
    ExpeditionSceneService? visit;

    public required ExpeditionTreasureType threasure;

    public override void OnStartAction(SceneObject owner) => visit = Node.GetExternal<ExpeditionSceneService>();

    public override void FireAction()
    {
        if (!threasure.CanBeCompleteWithouGoal || threasure.IsComplete)
            return;
        if (visit is null)
            threasure.SetComplete();
        else
            visit.Data.Reach(threasure);
    }
}
