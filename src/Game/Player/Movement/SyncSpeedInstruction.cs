using Dunefall.Game.Core.Registry;
using Dunefall.Game.Motion.Movement;

namespace Dunefall.Game.Player.Movement;

/// The hero walks as fast as the attribute says.
public sealed class SyncSpeedInstruction : SyncInstruction
{
    MovementEngine movementEngine = null!;

    protected override void OnCreate()
    {
        base.OnCreate();
        movementEngine = GetInParents<IDiNode>()!.Get<MovementEngine>()!;
    }

    protected override void UpdateValue(float value) => movementEngine.CurrentSpeed = value;
}
