using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Dunefall.Engine.Physics;

/// <summary>Lets physics move an object, together with all colliders on it and below it.</summary>
public sealed class Rigidbody : Component
{
    const float StandingFriction = 1;

    Vector3 startVelocity;
    Vector3 seenPosition;
    Quaternion seenRotation;
    bool isChanged;

    /// <summary>Lets the object move by its velocity alone, so that nothing can stop or push it.</summary>
    public bool isKinematic { get; set { field = value; Configure(); } }
    public bool useGravity { get; set { field = value; Configure(); } }

    /// <summary>Makes the object a character: it never tips over, is never turned by what it touches, and stands firmly
    /// while it doesn't move sideways.</summary>
    public bool isUpright { get; set { field = value; Configure(); } }
    public float mass { get; set { field = value; Configure(); } } = 1;

    /// <summary>The point where the object balances, in its own space.</summary>
    public Vector3 centerOfMass { get; init; }

    public Vector3 velocity
    {
        get => Anchor?.Velocity ?? startVelocity;
        set
        {
            startVelocity = value;
            Anchor?.Velocity = value;
        }
    }

    /// <summary>Radians per second about each axis.</summary>
    public Vector3 angularVelocity
    {
        get => Anchor?.AngularVelocity ?? Vector3.Zero;
        set => Anchor?.AngularVelocity = value;
    }

    /// <summary>Setting the position moves the body at once, as does moving the object.</summary>
    public Vector3 Position { get => transform.Position; set => transform.Position = value; }
    public Quaternion Rotation { get => transform.Rotation; set => transform.Rotation = value; }

    /// <summary>The body in the simulation; null while this component is off.</summary>
    internal RigidBody? Anchor { get; private set; }

    public void MoveRotation(Quaternion rotation) => Rotation = rotation;

    public void AddImpulse(Vector3 impulse) => velocity += isKinematic ? Vector3.Zero : impulse / mass;

    protected override void OnEnable()
    {
        Anchor = Simulation.Add(this);
        seenPosition = new Vector3(float.NaN);
        seenRotation = default;
        Configure();
        Anchor.Velocity = startVelocity;
        transform.BecameStale += Change;
        Change();
        ChangeColliders();
    }

    protected override void OnDisable()
    {
        transform.BecameStale -= Change;
        startVelocity = default;
        var old = Anchor!;
        Anchor = null;
        Simulation.Remove(this, old);
        ChangeColliders();
    }

    internal void Change()
    {
        if (isChanged)
            return;
        isChanged = true;
        Simulation.Changed(this);
    }

    /// <summary>Moves the body to where the game has put the object.</summary>
    internal void Refresh()
    {
        isChanged = false;
        var position = transform.Position;
        var rotation = transform.Rotation;
        if (Anchor is null || position == seenPosition && rotation == seenRotation)
            return;
        bool isOnlyTurned = position == seenPosition && centerOfMass == Vector3.Zero;
        seenPosition = position;
        seenRotation = rotation;
        Anchor.Orientation = rotation;
        if (!isOnlyTurned)
            Anchor.Position = position + Vector3.Transform(centerOfMass * transform.Scale, rotation);
    }

    /// <summary>Moves the object to where physics has taken the body.</summary>
    internal void Follow()
    {
        Quaternion rotation = isUpright ? seenRotation : Anchor!.Orientation;
        Vector3 position = Anchor!.Position - Vector3.Transform(centerOfMass * transform.Scale, rotation);
        if (position == seenPosition && rotation == seenRotation)
            return;
        transform.Position = position;
        if (!isUpright)
            transform.Rotation = rotation;
        seenPosition = transform.Position;
        seenRotation = transform.Rotation;
    }

    /// <summary>Sets the friction from the roughest of the body's colliders. A standing character needs friction to
    /// stay on slopes, but a walking one would get stuck on walls with it.</summary>
    internal void Grip()
    {
        var now = Anchor!.Velocity;
        float friction = isUpright && now.X * now.X + now.Z * now.Z < 1e-6f ? StandingFriction : 0;
        foreach (var shape in Anchor.Shapes)
            if (((IColliderShape)shape).Owner is { isTrigger: false, material: { } material })
                friction = MathF.Max(friction, material.Friction);
        Simulation.SetFriction(Anchor, friction);
    }

    /// <summary>Works out how the body's mass is distributed, after its colliders have changed. For a character this
    /// doesn't matter, since nothing turns it.</summary>
    internal void Weigh()
    {
        if (isUpright || isKinematic || Anchor!.Shapes.Count == 0)
            Anchor!.SetMassInertia(JSymmetricMatrix.Identity, mass);
        else
            Anchor.SetMassInertia(mass);
    }

    void Configure()
    {
        if (Anchor is null)
            return;
        Anchor.MotionType = isKinematic ? MotionType.Kinematic : MotionType.Dynamic;
        Anchor.AffectedByGravity = useGravity;
        Anchor.AllowedMotion = isUpright ? MotionAxes.Linear : MotionAxes.All;
        Anchor.Damping = isUpright ? (0, 0) : (0.002f, 0.005f);
        Weigh();
    }

    void ChangeColliders()
    {
        foreach (var collider in sceneObject.GetAllInChildren<Collider>())
            collider.Change();
    }
}
