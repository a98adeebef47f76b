using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Motion.Movement;

namespace Dunefall.Game.Player.Riding;

/// <summary>Rolls the wheel as fast as its rider goes.</summary>
public sealed class Monowheel_Animation : Component
{
    MovementEngine movementEngine = null!;

    /// <summary>Metres.</summary>
    public required float radius;
    public required Transform wheel;

    protected override void OnCreate() => movementEngine = GetInParents<IDiNode>()!.Get<MovementEngine>()!;

    protected override void LateUpdate() =>
        wheel.LocalRotation *= Angles.FromEuler(movementEngine.GetRigidbodySpeed() / radius * Angles.ToDegrees
            * GameTime.deltaTime, 0, 0);
}
