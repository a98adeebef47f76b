using Dunefall.Engine.Running;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Motion.Movement;

namespace Dunefall.Game.Player.Riding;

/// <summary>Turns the monowheel as fast as it rolls over the ground.</summary>
public sealed class Monowheel_Animation : Component
{
    /// <summary>Radius of the wheel in metres.</summary>
    public required float radius;
    public required Transform wheel;

    MovementEngine MovementEngine => field ??= GetInParents<IDiNode>()!.Get<MovementEngine>()!;

    protected override void LateUpdate() =>
        wheel.LocalRotation *= Angles.FromEuler(MovementEngine.GetRigidbodySpeed() / radius * Angles.ToDegrees
            * GameTime.deltaTime, 0, 0);
}
