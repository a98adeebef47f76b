namespace Dunefall.Engine.Physics;

/// An upright cylinder with round ends, both within its height.
public sealed class CapsuleCollider : Collider
{
    public float radius { get; set; } = 0.5f;
    public float height { get; set; } = 2;
}
