using Dunefall.Game.Player.Sand;
using Dunefall.Game.Quests.GameConditions;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Spare.Quests.GameConditions;

/// <summary>Reached when a sand field is cleared during the step. <see cref="OnSandCleaned"/> also accepts one that was
/// cleared before.</summary>
public sealed class OnCleanedSandPlace : Condition
{
    public required SandPlaneGameplay sandPlane;

    public override void InitCondition(SceneObject owner) => sandPlane.OnCleaned += CompleteCondition;
}
