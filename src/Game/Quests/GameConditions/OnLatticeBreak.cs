using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Production.Works;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.GameConditions;

/// <summary>Reached when a set of iron bars has been cut down.</summary>
public sealed class OnLatticeBreak : Condition, IConditionPlace
{
    public required BreakableLattice lattice;

    public override void InitCondition(SceneObject owner)
    {
        if (lattice.IsDone)
            CompleteCondition();
        else
            lattice.OnLatticeBreak += CompleteCondition;
    }

    public override void ForceCompleteCondition()
    {
        lattice.PushLattice();
        CompleteCondition();
    }

    public Place? Place => lattice.transform;
}
