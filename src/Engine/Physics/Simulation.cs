using Jitter2;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;

namespace Dunefall.Engine.Physics;

/// <summary>The physics simulation behind colliders and bodies. Everything that has changed is brought
/// up to date before anything moves or is searched. The simulation begins with a scene's first
/// collider and ends with its last.</summary>
internal static class Simulation
{
    static readonly List<Collider> changedColliders = [];
    static readonly List<Rigidbody> changedBodies = [];
    static readonly List<Rigidbody> bodies = [];
    static World? world;
    static int size;

    public static World World => world ??= new World
    {
        SolveMode = SolveMode.Deterministic,
        DynamicTree = { Filter = CanCollide },
        BroadPhaseFilter = new LimbsApart(),
        NarrowPhaseFilter = new SheetContacts(),
    };

    public static IReadOnlyList<Rigidbody> Bodies => bodies;

    public static void Changed(Collider collider) => changedColliders.Add(collider);
    public static void Changed(Rigidbody body) => changedBodies.Add(body);

    /// <summary>Adds an immovable body for a collider that belongs to no <see cref="Rigidbody"/>.</summary>
    public static RigidBody AddStatic()
    {
        var anchor = Add();
        anchor.MotionType = MotionType.Static;
        return anchor;
    }

    /// <summary>Adds a body. It never falls asleep, because it must notice at once
    /// when something near it changes.</summary>
    public static RigidBody Add(Rigidbody body)
    {
        bodies.Add(body);
        var anchor = Add();
        anchor.DeactivationTime = TimeSpan.MaxValue;
        return anchor;
    }

    public static void Remove(Rigidbody body, RigidBody anchor)
    {
        bodies.Remove(body);
        Remove(anchor);
    }

    public static void Remove(RigidBody anchor)
    {
        World.Remove(anchor);
        if (--size > 0)
            return;
        World.Dispose();
        world = null;
    }

    public static void Refresh()
    {
        for (int i = 0; i < changedBodies.Count; i++)
            changedBodies[i].Refresh();
        changedBodies.Clear();
        for (int i = 0; i < changedColliders.Count; i++)
            changedColliders[i].Refresh();
        changedColliders.Clear();
    }

    public static void Step(float seconds)
    {
        Refresh();
        if (world is null)
            return;
        foreach (var body in bodies)
            body.Grip();
        world.Step(seconds, multiThread: false);
        foreach (var body in bodies)
            body.Follow();
    }

    /// <summary>Sets the friction of a body, also for everything that touches it already.</summary>
    public static void SetFriction(RigidBody anchor, float friction)
    {
        if (anchor.Friction == friction)
            return;
        anchor.Friction = friction;
        foreach (var contact in anchor.Contacts)
            contact.Handle.Data.Friction = MathF.Max(contact.Body1.Friction, contact.Body2.Friction);
    }

    public static void LoseContacts(RigidBody anchor)
    {
        while (anchor.Contacts.Count > 0)
            foreach (var contact in anchor.Contacts)
            {
                World.Remove(contact);
                break;
            }
    }

    static RigidBody Add()
    {
        size++;
        return World.CreateRigidBody();
    }

    /// <summary>Decides whether two shapes that come close can collide. Triggers stop nothing.</summary>
    static bool CanCollide(IDynamicTreeProxy a, IDynamicTreeProxy b) =>
        !((IColliderShape)a).Owner.isTrigger && !((IColliderShape)b).Owner.isTrigger
            && World.DefaultDynamicTreeFilter(a, b);

    /// <summary>Keeps the limbs of a limp figure from colliding with each other, and with upright characters, who would
    /// climb onto them and get stuck.</summary>
    sealed class LimbsApart : IBroadPhaseFilter
    {
        public bool Filter(IDynamicTreeProxy a, IDynamicTreeProxy b)
        {
            var one = ((RigidBodyShape)a).RigidBody!;
            var other = ((RigidBodyShape)b).RigidBody!;
            return !CharacterJoint.Connects(one, other) && !(IsLimp(one) && IsUpright(other))
                && !(IsLimp(other) && IsUpright(one));
        }

        static bool IsLimp(RigidBody body) => body.MotionType == MotionType.Dynamic && body.Constraints.Count > 0;

        static bool IsUpright(RigidBody body) => body.AllowedMotion == MotionAxes.Linear;
    }
}
