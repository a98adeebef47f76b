using Dunefall.Engine.Physics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Motion.Movement;

/// <summary>Gives a character grip while it stands, or it would creep down slopes.</summary>
public sealed class ChangePhysicsMaterial : Component
{
    const float Still = 0.01f;

    public required Rigidbody rg;
    public required Collider collider;
    public PhysicsMaterial movementMaterial = new(0);
    public PhysicsMaterial idleMaterial = new(1);

    protected override void OnStep()
    {
        var wanted = rg.velocity.Length() < Still ? idleMaterial : movementMaterial;
        if (collider.material != wanted)
            collider.material = wanted;
    }
}
