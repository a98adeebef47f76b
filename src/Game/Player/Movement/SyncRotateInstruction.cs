using Dunefall.Game.Core.Registry;
using Dunefall.Game.Motion.Movement;

namespace Dunefall.Game.Player.Movement;

/// The hero turns as fast as the attribute says, in degrees per second.
public sealed class SyncRotateInstruction : SyncInstruction
{
    MovementEngine movementEngine = null!;

    protected override void OnCreate()
    {
        base.OnCreate();
        movementEngine = GetInParents<IDiNode>()!.Get<MovementEngine>()!;
    }

    protected override void UpdateValue(float value) => movementEngine.RotateSpeed = value;
}
