using Dunefall.Engine.Scenes;
using Dunefall.Game.Player.Sand;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.GameConditions;

/// <summary>A plane of sand is cleared while the step runs. <see cref="OnSandCleaned"/> also counts what was cleared
/// before.</summary>
public sealed class OnCleanedSandPlace : Condition
{
    public required SandPlaneGameplay sandPlane;

    public override void InitCondition(SceneObject owner) => sandPlane.OnCleaned += CompleteCondition;
}
