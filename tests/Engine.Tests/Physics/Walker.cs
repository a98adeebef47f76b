using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.Tests.Physics;

/// <summary>Moves like the game's characters: sets the horizontal velocity in every step and
/// falls by a gravity of its own.</summary>
sealed class Walker : Component
{
    public Vector3 Input;
    Rigidbody Body => field ??= Get<Rigidbody>()!;

    public static SceneObject At(Vector3 position, Vector3 input = default) =>
        new("Hero", at: position, layer: Layers.Player)
    {
        new Rigidbody { isUpright = true },
        new CapsuleCollider { radius = 0.4f, height = 1.8f, center = new(0, 0.9f, 0) },
        new Walker { Input = input },
    };

    protected override void OnStep()
    {
        bool isGrounded = PhysicsWorld.IsAnyInSphere(transform.Position, 0.5f, LayerMask.Of(Layers.Floor));
        var velocity = isGrounded ? Input with { Y = Body.velocity.Y } : Body.velocity;
        velocity.Y += GameTime.stepTime * (isGrounded ? -50 : -10);
        Body.velocity = velocity;
        Body.MoveRotation(Angles.RotateTowards(Body.Rotation, Angles.Look(Input), 6));
    }
}
