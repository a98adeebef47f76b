namespace Dunefall.Engine.Physics;

/// <summary>A piece of a collider in the simulation.</summary>
internal interface IColliderShape
{
    Collider Owner { get; }
}
