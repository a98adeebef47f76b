using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Spare.Motion.Steering;

/// <summary>When a component moves or turns its body.</summary>
public enum UpdateType
{
    None = 0,

    /// <summary>Does its work in every frame.</summary>
    Update = 1,

    /// <summary>Does its work in every physics step.</summary>
    FixedUpdate = 2,
}

/// <summary>Moves a body in a given direction while it stands on the ground, and turns it the way it goes.</summary>
public class MovementModule : Component, IMoveable
{
    const float SlopeReachMetres = 3;
    const float LookAtStepDegrees = 15;

    public required Rigidbody rg;

    /// <summary>A point at the body's feet.</summary>
    public required Transform checkGroundPivot;
    public LayerMask groundLayer = LayerMask.Of(Layers.Floor);
    public float ovelapGroundRadius = 0.5f;

    public bool canMove;
    public bool canRotate;

    /// <summary>Lets the direction follow the slope of the ground.</summary>
    public bool useGroundNormalForMovement;
    public UpdateType movementUpdateType = UpdateType.FixedUpdate;
    public UpdateType rotationUpdateType = UpdateType.FixedUpdate;

    /// <summary>Degrees per second by which the body turns.</summary>
    public float rotationSpeed = 180;

    bool isGrounded;
    Quaternion groundAngle = Quaternion.Identity;

    public event Action<MovementState>? onMovementStateChanged;
    public event Action<float>? onSpeedChanged;

    public float SpeedFactor { get; set; } = 1;
    public float CurrentSpeed { get; set; } = 5;
    public float MaxSpeed { get; set; } = 5;
    public Vector3 MoveDirection { get; private set; }
    public MovementState MovementState { get; private set; }

    public Rigidbody this_rigidbody => rg;
    public Transform GetTransform() => rg.transform;

    protected override void OnStep()
    {
        CheckGrounded();
        Run(UpdateType.FixedUpdate, GameTime.stepTime);
    }

    protected override void Update() => Run(UpdateType.Update, GameTime.deltaTime);

    public void SetSpeed(float speed) => SetSpeed(speed, MaxSpeed);

    public void SetSpeed(float speed, float maxSpeed)
    {
        CurrentSpeed = MathF.Max(0, MathF.Min(speed, maxSpeed));
        MaxSpeed = maxSpeed;
        onSpeedChanged?.Invoke(CurrentSpeed);
    }

    public void SetMovementState(MovementState state)
    {
        if (state == MovementState)
            return;
        MovementState = state;
        onMovementStateChanged?.Invoke(state);
    }

    public void SetMoveDirection(Vector3 direction) => MoveDirection = direction;

    public void SetPosition(Vector3 position) => rg.Position = position;
    public Vector3 GetPosition() => rg.Position;

    protected virtual void UpdateMovement()
    {
        if (isGrounded && canMove)
            rg.velocity = GetDesiredVelocity();
    }

    public virtual Vector3 GetDesiredVelocity()
    {
        var velocity = DirectionOnGround() * CurrentSpeed * SpeedFactor;
        return velocity with { Y = rg.velocity.Y };
    }

    protected virtual void UpdateRotation(float seconds)
    {
        if (canRotate && MoveDirection.LengthSquared() >= 1e-10f)
            rg.MoveRotation(
                Angles.RotateTowards(rg.Rotation, Angles.Look(DirectionOnGround()), rotationSpeed * seconds));
    }

    protected virtual void CheckGrounded()
    {
        isGrounded = HasGroundCollision(ovelapGroundRadius);
        if (useGroundNormalForMovement
            && PhysicsWorld.Raycast(rg.Position + Vector3.UnitY, -Vector3.UnitY, out var hit,
                SlopeReachMetres, groundLayer))
            groundAngle = Angles.FromTo(Vector3.UnitY, hit.Normal);
    }

    public bool HasGroundCollision(float radius) =>
        PhysicsWorld.IsAnyInSphere(checkGroundPivot.Position, radius, groundLayer);

    /// <summary>Turns the body towards a point within this many seconds. It stays upright.</summary>
    public Tween LookAt(Vector3 target, float time) =>
        Tweening.To(rg, () => rg.Rotation, rg.MoveRotation, LookRotation(target), time);

    /// <summary>Turns the body towards a point by a few degrees. Call this in every frame until the body faces the
    /// point.</summary>
    public void LookAtUpdate(Vector3 target)
    {
        if (canRotate)
            rg.MoveRotation(Angles.RotateTowards(rg.Rotation, LookRotation(target), LookAtStepDegrees));
    }

    void Run(UpdateType now, float seconds)
    {
        if (movementUpdateType == now)
            UpdateMovement();
        if (rotationUpdateType == now)
            UpdateRotation(seconds);
    }

    Vector3 DirectionOnGround() =>
        useGroundNormalForMovement ? Vector3.Transform(MoveDirection, groundAngle) : MoveDirection;

    Quaternion LookRotation(Vector3 target) => Angles.Look((target - rg.Position) with { Y = 0 });
}
