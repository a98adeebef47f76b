using System.Numerics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Physics;

/// Lets an object be moved by velocity, impulses and what it bumps into, with all colliders on it and below.
public sealed class Rigidbody : Component
{
    public Vector3 velocity { get; set; }

    /// Moves by its velocity alone; nothing stops or pushes it.
    public bool isKinematic { get; set; }
    public bool useGravity { get; set; } = true;

    /// A character: never tips over or gets turned by what it touches.
    public bool isUpright { get; set; }
    public float mass { get; set; } = 1;

    /// Setting it takes the body there at once.
    public Vector3 Position { get; set; }
    public Quaternion Rotation { get; set; } = Quaternion.Identity;

    public void MoveRotation(Quaternion rotation) => Rotation = rotation;

    public void AddImpulse(Vector3 impulse) { }
}
