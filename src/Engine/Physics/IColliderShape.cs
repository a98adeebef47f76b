namespace Dunefall.Engine.Physics;

/// A piece of a collider in the simulation.
internal interface IColliderShape
{
    Collider Owner { get; }
}
