using Dunefall.Engine.Running;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Game.Quests.GameConditions;

/// <summary>Reached when any building or tool of the given type has been upgraded to a level.</summary>
public sealed class CheckUpgradePanelLevel : Condition
{
    public required UPEnumType type;
    public required int level;

    public override void InitCondition(SceneObject owner)
    {
        if (UpgradePanelFinder.Find(type) is null)
            Log.Error($"There is no panel of the type {type}, so its level can't be reached", owner);
    }

    public override void Update()
    {
        if (!IsDone && UpgradePanelFinder.GetPanelLevel(type) >= level)
            CompleteCondition();
    }
}
