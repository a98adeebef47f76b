using Dunefall.Engine.Running;
using Jitter2.Dynamics;
using Jitter2.Dynamics.Constraints;
using Jitter2.LinearMath;

namespace Dunefall.Engine.Physics;

/// <summary>Hangs the body on this object from another one, like a limb that bends and twists only so far. The joint is
/// where this object is. The two bodies don't collide.</summary>
public sealed class CharacterJoint : Component
{
    static readonly HashSet<(RigidBody, RigidBody)> joined = [];

    static CharacterJoint() => ProcessState.OnReset(joined.Clear);

    BallSocket? socket;
    (RigidBody, RigidBody) bodies;

    public Rigidbody? connectedBody;

    /// <summary>Degrees by which the limb can bend to each side.</summary>
    public float swing = 40;
    /// <summary>Degrees by which the limb can twist to each side.</summary>
    public float twist = 20;

    internal static bool Connects(RigidBody a, RigidBody b) =>
        joined.Count > 0 && (joined.Contains((a, b)) || joined.Contains((b, a)));

    /// <summary>Joins the bodies, and joins them again after one of them was off.</summary>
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
