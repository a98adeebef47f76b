using System.Collections.Generic;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Jitter2.Dynamics;
using Jitter2.Dynamics.Constraints;
using Jitter2.LinearMath;

namespace Dunefall.Engine.Physics;

/// <summary>Hangs the body beside it on another one like a limb: by its object's place, and so far bent and twisted as
/// a limb can be. The two don't push each other away.</summary>
public sealed class CharacterJoint : Component
{
    static readonly HashSet<(RigidBody, RigidBody)> joined = [];

    static CharacterJoint() => ProcessState.OnReset(joined.Clear);

    BallSocket? socket;
    (RigidBody, RigidBody) bodies;

    public Rigidbody? connectedBody;

    /// <summary>Degrees to each side of how it hangs at first.</summary>
    public float swing = 40;
    public float twist = 20;

    internal static bool Connects(RigidBody a, RigidBody b) =>
        joined.Count > 0 && (joined.Contains((a, b)) || joined.Contains((b, a)));

    /// <summary>Also anew when one of the bodies was off.</summary>
    protected override void OnStep()
    {
        if (socket is { Handle.IsZero: false } || Get<Rigidbody>()?.Anchor is not { } own
            || connectedBody?.Anchor is not { } other)
            return;
        Simulation.Refresh();
        JVector along = transform.Up;
        socket = Simulation.World.CreateConstraint<BallSocket>(own, other);
        socket.Initialize(transform.Position);
        Simulation.World.CreateConstraint<ConeLimit>(own, other).Initialize(along, AngularLimit.FromDegree(0, swing));
        Simulation.World.CreateConstraint<TwistAngle>(own, other)
            .Initialize(along, along, AngularLimit.FromDegree(-twist, twist));
        joined.Remove(bodies);
        joined.Add(bodies = (own, other));
    }

    protected override void OnDisable()
    {
        joined.Remove(bodies);
        if (socket is not { Handle.IsZero: false })
            return;
        var (own, other) = bodies;
        foreach (var constraint in new List<Constraint>(own.Constraints))
            if (constraint.Body1 == own && constraint.Body2 == other)
                Simulation.World.Remove(constraint);
    }
}
