using System.Numerics;

namespace Dunefall.Game.Motion.Movement;

/// <summary>Adds what a push has given.</summary>
public sealed class ApplyPushVelocity : MovementModificator
{
    public required PushModule pushModule;

    public override void PreVelocityUpdate(ref Vector3 velocity) => velocity += pushModule.PushVelocity;

    public override void AfterVelocityUpdate() { }
}
