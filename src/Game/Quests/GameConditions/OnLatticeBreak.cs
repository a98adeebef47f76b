using Dunefall.Game.Player.View;
using Dunefall.Game.Production.Works;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.GameConditions;

/// <summary>Reached when a set of iron bars has been cut down.</summary>
public sealed class OnLatticeBreak : Condition, ConditionTutorial.IConditionTutorial, IConditionPlace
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

    public Vector3? FindPlace(Vector3 hero) => lattice.transform.Position;
    public void ShowTutorial() => CameraStaticService.ShowTutorCamera(lattice.transform);
}
