using Dunefall.Engine.Physics;

namespace Dunefall.Game.Motion.Movement;

/// <summary>Gives a character grip while he stands still. Otherwise he would slide down slopes.</summary>
public sealed class ChangePhysicsMaterial : Component
{
    const float StillMetresPerSecond = 0.01f;

    public required Rigidbody rg;
    public required Collider collider;
    public PhysicsMaterial movementMaterial = new(0);
    public PhysicsMaterial idleMaterial = new(1);

    protected override void OnStep()
    {
        var wanted = rg.velocity.Length() < StillMetresPerSecond ? idleMaterial : movementMaterial;
        if (collider.material != wanted)
            collider.material = wanted;
    }
}
