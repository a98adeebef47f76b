using System.Numerics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Navigation;

/// Walks its object to where it is told, round everything that stands in the way.
public sealed class NavigationAgent : Component
{
    public float speed { get; set; } = 3.5f;
    /// Metres per second, each second.
    public float acceleration { get; set; } = 12;
    /// Degrees per second.
    public float angularSpeed { get; set; } = 480;
    /// How far from the goal it may halt.
    public float stoppingDistance { get; set; }
    public float radius { get; set; } = 0.35f;

    /// Whoever has the higher number steps aside.
    public int avoidancePriority { get; set; } = 50;

    /// A bit for each kind of ground on which it may go.
    public uint areas { get; set; } = uint.MaxValue;

    /// Whether it moves and whether it turns its object.
    public bool updatePosition { get; set; } = true;
    public bool updateRotation { get; set; } = true;

    /// Exactly zero when it stands.
    public Vector3 Velocity { get; private set; }
    public Vector3 Destination { get; private set; }
    public bool HasPath => false;
    public bool IsOnMesh => false;

    /// The length of the way still to go; 0 without a path.
    public float RemainingDistance => 0;

    /// Plans the way at once. False when it stands off the ground or is off itself.
    public bool SetDestination(Vector3 destination) => false;

    /// Forgets where to go and stands.
    public void ResetPath() { }

    /// Puts the object on the ground nearest to the point. False when there is none.
    public bool Warp(Vector3 position) => false;

    /// Moves the object by that much, but not off the ground.
    public void Move(Vector3 offset) { }
}
