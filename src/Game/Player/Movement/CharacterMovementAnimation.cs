using Dunefall.Engine.Animation;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Motion.Movement;

namespace Dunefall.Game.Player.Movement;

/// <summary>Tells a character's animator how fast the character moves.</summary>
public sealed class CharacterMovementAnimation : Component
{
    /// <summary>Whether the character finds its own way or is steered. A steered character may also be led along a path
    /// for a while.</summary>
    public enum MovementDriver { NavmeshAgent, MovementEngine }

    const float DampingSeconds = 0.1f;

    public MovementDriver movementDriver = MovementDriver.MovementEngine;
    public string xVelocityKey = "";
    public string zVelocityKey = "move_z";
    public string isMoveKey = "is_move";
    public string isPushedKey = "";

    /// <summary>Animator value that receives the speed in metres per second, for legs that keep step at any
    /// speed.</summary>
    public string paceKey = "";

    /// <summary>Sideways speed in metres per second that the animator sees as 1.</summary>
    public float maxSpeedX;

    /// <summary>Speed in metres per second that the animator sees as 1.</summary>
    public float maxSpeedZ = 5;

    MovementEngine? movementEngine;
    NavigationAgent? agent;
    Animator animator = null!;

    protected override void OnCreate()
    {
        var node = GetInParents<IDiNode>()!;
        if (movementDriver == MovementDriver.MovementEngine)
            movementEngine = node.Get<MovementEngine>();
        agent = node.Get<NavigationAgent>();
        animator = node.Get<Animator>()!;
    }

    protected override void Update()
    {
        var (velocity, isOnHisWay) = movementEngine is { disable: false }
            ? (movementEngine.GetVelocity(), movementEngine.MoveDirection != Vector3.Zero)
            : (agent?.Velocity ?? Vector3.Zero, agent is { HasPath: true });
        var local = transform.InverseDirection(velocity);
        // A character who is pushed aside, or who turns while he walks, takes steps, too.
        float speed = (velocity with { Y = 0 }).Length();
        if (xVelocityKey != "")
            animator.SetFloat(xVelocityKey, Share(local.X, maxSpeedX), DampingSeconds, GameTime.deltaTime);
        if (zVelocityKey != "")
            animator.SetFloat(zVelocityKey, Share(speed, maxSpeedZ), DampingSeconds, GameTime.deltaTime);
        if (paceKey != "")
            animator.SetFloat(paceKey, speed, DampingSeconds, GameTime.deltaTime);
        bool isMoving = velocity.LengthSquared() > 0.01f;
        // Walking on ends what the character does, such as drinking. If others only push him aside, he goes on with it.
        animator.SetBool(isMoveKey, isOnHisWay && isMoving);
        if (isPushedKey != "")
            animator.SetBool(isPushedKey, !isOnHisWay && isMoving);
    }

    static float Share(float speed, float max) => max == 0 ? 0 : Math.Clamp(speed / max, 0, 1);
}
