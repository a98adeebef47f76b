using System.Numerics;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Physics;

/// A solid or, as a trigger, an area that only notices who enters. It belongs to the nearest
/// <see cref="Rigidbody"/> on its object or above; without one it stays where its object is.
public abstract class Collider : Component
{
    /// Its middle, seen from the object.
    public Vector3 center { get; set; }
    public bool isTrigger { get; set; }

    /// Without one a lone collider is smooth and a body's somewhat rough.
    public PhysicsMaterial? material { get; set; }

    public Rigidbody? Body => null;

    /// The upright box round it, in the world.
    public Bounds Bounds => default;

    /// The point itself when it is inside.
    public Vector3 ClosestPoint(Vector3 point) => point;
}
