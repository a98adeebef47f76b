using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Game.Quests.GameConditions;

/// <summary>Something of that kind has grown as far as a level, whichever of several it is.</summary>
public sealed class CheckUpgradePanelLevel : Condition
{
    public required UPEnumType type;
    public required int level;

    public override void Update()
    {
        if (!IsDone && UpgradePanelFinder.GetPanelLevel(type) >= level)
            CompleteCondition();
    }
}
