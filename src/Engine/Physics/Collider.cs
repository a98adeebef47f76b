using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Dunefall.Engine.Physics;

/// <summary>A solid shape or, as a trigger, an area that notices what enters it. It belongs to the nearest
/// <see cref="Rigidbody"/> on its object or above. Without one, it stays where its object is.</summary>
public abstract class Collider : Component
{
    static int count;

    RigidBody? anchor;
    bool isChanged;
    bool wasTrigger;

    /// <summary>Number in the order in which colliders were made. Results of searches are sorted by it.</summary>
    internal int Number { get; } = ++count;

    /// <summary>The body in the simulation that carries the collider's shapes: the one of its
    /// <see cref="Rigidbody"/>, or one of its own.</summary>
    internal RigidBody? Anchor => anchor;

    /// <summary>Number of the last search that has dealt with this collider.</summary>
    internal int SeenBy { get; set; }

    internal List<RigidBodyShape> Shapes { get; } = new(1);

    /// <summary>Centre of the collider, in the object's space.</summary>
    public Vector3 center { get; set => Set(ref field, value); }
    public bool isTrigger { get; set => Set(ref field, value); }

    /// <summary>Friction of the surface; without a material there is none.</summary>
    public PhysicsMaterial? material { get; set => Set(ref field, value); }

    public Rigidbody? Body { get; private set; }

    /// <summary>The box along the axes that contains the collider, in the world. It has no
    /// size while the collider is off.</summary>
    public Bounds Bounds
    {
        get
        {
            Simulation.Refresh();
            if (Shapes.Count == 0)
                return new Bounds(transform.Point(center), Vector3.Zero);
            var whole = BoxOf(Shapes[0]);
            for (int i = 1; i < Shapes.Count; i++)
                JBoundingBox.CreateMerged(whole, BoxOf(Shapes[i]), out whole);
            return Bounds.Between(whole.Min, whole.Max);
        }
    }

    /// <summary>Returns the point of the collider that is closest to the given one. A point inside the
    /// collider is returned as it is.</summary>
    public Vector3 ClosestPoint(Vector3 point)
    {
        Simulation.Refresh();
        var closest = point;
        float least = float.PositiveInfinity;
        foreach (var shape in Shapes)
        {
            var candidate = Geometry.ClosestPoint(shape, point);
            float distance = Vector3.DistanceSquared(candidate, point);
            if (distance < least)
            {
                closest = candidate;
                least = distance;
            }
        }
        return closest;
    }

    protected sealed override void OnEnable()
    {
        transform.BecameStale += Change;
        Change();
    }

    protected sealed override void OnDisable()
    {
        transform.BecameStale -= Change;
        TriggerPairs.Leave(this);
        Detach();
    }

    /// <summary>Adds the collider's place and shape to a fingerprint, which then
    /// shows whether either has changed.</summary>
    internal virtual void Describe(Fingerprint print)
    {
        print.Add(transform.LocalToWorld);
        print.Add(center);
    }

    /// <summary>Marks the collider as changed, so that it is brought up to date
    /// before the next step or search.</summary>
    internal void Change()
    {
        if (isChanged || !IsActiveAndEnabled)
            return;
        isChanged = true;
        Simulation.Changed(this);
    }

    /// <summary>Updates the shapes in the simulation to the collider's settings and its object's pose.</summary>
    internal void Refresh()
    {
        isChanged = false;
        if (!IsActiveAndEnabled)
            return;
        var position = transform.Position;
        var rotation = transform.Rotation;
        var body = FindBody();
        if (anchor is null || !ReferenceEquals(body, Body) || wasTrigger != isTrigger)
        {
            Detach();
            Body = body;
            anchor = body?.Anchor ?? Simulation.AddStatic();
        }
        wasTrigger = isTrigger;
        if (Body is null)
        {
            if (anchor.Position != (JVector)position)
                anchor.Position = position;
            if (anchor.Orientation != (JQuaternion)rotation)
                anchor.Orientation = rotation;
            Simulation.SetFriction(anchor, material?.Friction ?? 0);
            Fit(anchor, center * transform.Scale, Quaternion.Identity, transform.Scale);
        }
        else
        {
            PlaceOn(Body, out var middle, out var turn);
            if (Fit(anchor, middle, turn, transform.Scale))
                Body.Weigh();
        }
    }

    /// <summary>Gives the body in the simulation the shapes that this collider's settings ask for. Returns
    /// false if nothing has changed.</summary>
    private protected abstract bool Fit(RigidBody anchor, Vector3 middle, Quaternion turn, Vector3 scale);

    private protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Change();
    }

    void Detach()
    {
        if (anchor is null)
            return;
        if (Body is null)
            Simulation.Remove(anchor);
        else if (Body.Anchor == anchor)
            anchor.RemoveShapes(Shapes, MassInertiaUpdateMode.Preserve);
        Shapes.Clear();
        anchor = null;
        Body = null;
    }

    Rigidbody? FindBody()
    {
        for (var one = sceneObject; one is not null; one = one.Parent)
            if (one.Get<Rigidbody>() is { IsActiveAndEnabled: true } body)
                return body;
        return null;
    }

    /// <summary>Works out where the collider is on its body. This follows the chain of parents, so that the result is
    /// exactly the same however the body moves.</summary>
    void PlaceOn(Rigidbody body, out Vector3 middle, out Quaternion turn)
    {
        middle = center;
        turn = Quaternion.Identity;
        for (var one = transform; one != body.transform; one = one.Parent!)
        {
            middle = one.LocalPosition + Vector3.Transform(middle * one.LocalScale, one.LocalRotation);
            turn = one.LocalRotation * turn;
        }
        middle = (middle - body.centerOfMass) * body.transform.Scale;
    }

    static JBoundingBox BoxOf(RigidBodyShape shape)
    {
        shape.CalculateBoundingBox(shape.RigidBody!.Orientation, shape.RigidBody.Position, out var box);
        return box;
    }
}
