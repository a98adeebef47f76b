using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Motion.Movement;

/// <summary>Moves a character. It turns the direction of the input into a velocity, lets the modifiers change this
/// velocity, and turns the character the way he goes.</summary>
public sealed class MovementEngine : Component
{
    const float ShortestDirection = 0.01f;

    /// <summary>A character is held if he keeps less than this share of the speed that he was given.</summary>
    const float HeldShare = 0.25f;

    /// <summary>Level velocity that the character was given in the last physics step.</summary>
    Vector3 given;

    public required Rigidbody rg;
    public required GroundChecker groundChecker;
    public List<MovementModificator> modificators = [];

    /// <summary>Degrees per second by which the character turns towards <see cref="lookAtTarget"/>.</summary>
    public float lookAtTargetSpeed = 360;
    public bool LockRotation;

    /// <summary>Stops this component from moving and turning the character.</summary>
    public bool disable;

    public event Action<float>? onSpeedChanged;

    public float SpeedFactor { get; set; } = 1;
    public float CurrentSpeed { get; set; } = 5;
    public float MaxSpeed { get; set; } = 5;

    /// <summary>Degrees per second by which the character turns the way he goes.</summary>
    public float RotateSpeed { get; set; } = 360;

    /// <summary>Direction of the input on level ground. Its length is at most 1, which stands for full speed.</summary>
    public Vector3 MoveDirection { get; set; }

    /// <summary>An object that the character faces while he moves in any direction. Null to face the way he
    /// goes.</summary>
    public Transform? lookAtTarget { get; set; }

    /// <summary>Direction in which a modifier leads the character past an obstacle in this step. He faces this way
    /// instead of <see cref="MoveDirection"/>.</summary>
    public Vector3 Detour { get; set; }

    /// <summary>True if the character is steered, but something stands in his way.</summary>
    public bool IsHeld => (GetDesiredVelocity() with { Y = 0 }).Length() > 0.1f && given.Length() > 0.1f
        && Vector3.Dot(rg.velocity, given) <= HeldShare * given.LengthSquared();

    /// <summary>Stops the character. While this is true, neither the input nor gravity moves him.</summary>
    public bool isKinematic
    {
        set
        {
            rg.isKinematic = value;
            if (value)
                rg.velocity = Vector3.Zero;
        }
    }

    protected override void OnCreate()
    {
        foreach (var modificator in modificators)
            modificator.Init(this, rg, groundChecker);
    }

    protected override void OnStep()
    {
        Detour = default;
        if (disable || rg.isKinematic)
            return;
        var velocity = groundChecker.IsGrounded() ? GetDesiredVelocity() : rg.velocity;
        for (int i = 0; i < modificators.Count; i++)
            modificators[i].PreVelocityUpdate(ref velocity);
        rg.velocity = velocity;
        given = velocity with { Y = 0 };
        for (int i = 0; i < modificators.Count; i++)
            modificators[i].AfterVelocityUpdate();
    }

    protected override void LateUpdate()
    {
        if (disable || LockRotation)
            return;
        if (lookAtTarget == null)
        {
            UpdateRotation(Detour == default ? MoveDirection : Detour);
            return;
        }
        var offset = lookAtTarget!.Position - rg.Position;
        float length = offset.Length();
        Turn(length > 0.00001f ? new Vector3(offset.X, 0, offset.Z) / length : Vector3.Zero, lookAtTargetSpeed);
    }

    public void SetSpeed(float speed) => SetSpeed(speed, MaxSpeed);

    public void SetSpeed(float speed, float maxSpeed)
    {
        CurrentSpeed = MathF.Max(0, MathF.Min(speed, maxSpeed));
        MaxSpeed = maxSpeed;
        onSpeedChanged?.Invoke(CurrentSpeed);
    }

    public void SetInput(Vector3 direction) => MoveDirection = direction;

    public void Stop()
    {
        MoveDirection = Vector3.Zero;
        rg.velocity = Vector3.Zero;
    }

    /// <summary>Returns the velocity that the input asks for. Its vertical part is that of the body.</summary>
    public Vector3 GetDesiredVelocity()
    {
        float speed = SpeedFactor * CurrentSpeed;
        return new Vector3(speed * MoveDirection.X, rg.velocity.Y, speed * MoveDirection.Z);
    }

    public Vector3 GetVelocity() => rg.velocity;
    public Vector3 GetLocalVelocity() => transform.InverseDirection(rg.velocity);
    public float GetRigidbodySpeed() => rg.velocity.Length();

    /// <summary>Returns how far the input leads to the side: −1 is fully to the left, 1 fully to the right.</summary>
    public float GetSlant()
    {
        float length = MoveDirection.Length();
        return length > 0.00001f ? transform.InverseDirection(MoveDirection / length).X : 0;
    }

    public void SetVelocityY(float value) => rg.velocity = rg.velocity with { Y = value };
    public void AddVelocityY(float value) => SetVelocityY(rg.velocity.Y + value);
    public void SetPositionY(float value) => rg.Position = rg.Position with { Y = value };

    /// <summary>Turns the character towards a direction, by as much as he can turn in one frame.</summary>
    public void UpdateRotation(Vector3 direction) => Turn(direction, RotateSpeed);

    public void AddModificator(MovementModificator modificator)
    {
        modificator.Init(this, rg, groundChecker);
        modificators.Add(modificator);
    }

    public T AddModificator<T>() where T : MovementModificator, new()
    {
        var modificator = new T();
        AddModificator(modificator);
        return modificator;
    }

    /// <summary>Returns the first modifier of exactly this class.</summary>
    public T? GetModificator<T>() where T : MovementModificator =>
        (T?)modificators.Find(static m => m.GetType() == typeof(T));

    public void RemoveModificator<T>() where T : MovementModificator
    {
        int place = modificators.FindIndex(static m => m.GetType() == typeof(T));
        if (place >= 0)
            modificators.RemoveAt(place);
    }

    void Turn(Vector3 direction, float speed)
    {
        if (direction.Length() <= ShortestDirection)
            return;
        var goal = Angles.Look(direction);
        var current = rg.Rotation;
        float dot = MathF.Abs(Quaternion.Dot(current, goal));
        float angle = 2 * MathF.Acos(MathF.Min(dot, 1)) * Angles.ToDegrees;
        rg.MoveRotation(dot > 0.999999f
            ? goal
            : Quaternion.Slerp(current, goal, MathF.Min(1, speed * GameTime.deltaTime / angle)));
    }
}
