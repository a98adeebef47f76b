using Jitter2.Dynamics;

namespace Dunefall.Engine.Physics;

/// <summary>Base class of boxes, spheres and capsules. All of them are boxes with more or less rounded edges.</summary>
public abstract class RoundedCollider : Collider
{
    /// <summary>Largest size in metres that the simulation can search for contacts.</summary>
    const float MaxMetres = 10_000;

    RoundedBoxShape? shape;

    /// <summary>Returns half the size of the box inside the rounding, and the radius of the rounding.</summary>
    private protected abstract (Vector3 half, float radius) Measure(Vector3 scale);

    internal sealed override void Describe(Fingerprint print)
    {
        base.Describe(print);
        var (half, radius) = Measure(Vector3.Abs(transform.Scale));
        print.Add(half);
        print.Add(radius);
    }

    private protected sealed override bool Fit(RigidBody anchor, Vector3 middle, Quaternion turn, Vector3 scale)
    {
        var (half, radius) = Measure(Vector3.Abs(scale));
        shape ??= new RoundedBoxShape(this);
        bool isNew =
            shape.Fit(Vector3.Clamp(half, Vector3.Zero, new Vector3(MaxMetres)), Math.Clamp(radius, 0, MaxMetres),
            middle, turn);
        if (Shapes.Count == 0)
        {
            Shapes.Add(shape);
            anchor.AddShape(shape, MassInertiaUpdateMode.Preserve);
            return true;
        }
        if (isNew)
            Simulation.World.DynamicTree.Update(shape);
        return isNew;
    }
}
