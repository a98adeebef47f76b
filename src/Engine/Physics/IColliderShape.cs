namespace Dunefall.Engine.Physics;

/// <summary>A shape in the simulation that belongs to a collider.</summary>
internal interface IColliderShape
{
    Collider Owner { get; }
}
