using System.Numerics;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Tests.Physics;

/// <summary>Moves as the game's characters do: sets the horizontal velocity in every step and falls by a gravity of its
/// own.</summary>
sealed class Walker : Component
{
    public Vector3 Input;
    Rigidbody body = null!;

    public static SceneObject At(Vector3 position, Vector3 input = default) =>
        new("Hero", at: position, layer: Layers.Player)
    {
        new Rigidbody { isUpright = true },
        new CapsuleCollider { radius = 0.4f, height = 1.8f, center = new(0, 0.9f, 0) },
        new Walker { Input = input },
    };

    protected override void OnCreate() => body = Get<Rigidbody>()!;

    protected override void OnStep()
    {
        bool isGrounded = PhysicsWorld.IsAnyInSphere(transform.Position, 0.5f, LayerMask.Of(Layers.Floor));
        var velocity = isGrounded ? Input with { Y = body.velocity.Y } : body.velocity;
        velocity.Y += GameTime.stepTime * (isGrounded ? -50 : -10);
        body.velocity = velocity;
        body.MoveRotation(Angles.RotateTowards(body.Rotation, Angles.Look(Input), 6));
    }
}
