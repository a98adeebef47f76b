using Dunefall.Engine.Running;
using Dunefall.Game.Motion.Movement;

namespace Dunefall.Game.Player.Riding;

/// <summary>Moves a ridden wheel only where it points, except that in a quick turn it slides on in the old direction
/// for a moment.</summary>
public sealed class Drift : MovementModificator
{
    /// <summary>A wheel that keeps between these two shares of its speed in a physics step is rolling along a
    /// wall.</summary>
    const float LeastAlongWall = 0.05f, MostAlongWall = 0.95f;

    /// <summary>Speed at which the wheel rolls where it points, in metres per second.</summary>
    float speed;

    /// <summary>Metres per second squared by which the wheel gains speed.</summary>
    public float acceleration = 15;

    /// <summary>Metres per second squared by which the wheel slows down.</summary>
    public float brake = 17;

    /// <summary>Metres per second squared by which the sideways slide slows down.</summary>
    public float grip = 11;

    /// <summary>Share of the wanted speed that the wheel keeps when it has to turn round.</summary>
    public float turningShare = 0.35f;

    /// <summary>Sideways speed of the wheel in metres per second; positive to the right.</summary>
    public float Slide { get; private set; }

    public override void PreVelocityUpdate(ref Vector3 velocity)
    {
        if (!groundChecker.IsGrounded())
            return;
        var forward = engine.transform.Forward;
        var right = engine.transform.Right;
        var wanted = velocity with { Y = 0 };
        float goal = MathF.Max(Vector3.Dot(wanted, forward), turningShare * wanted.Length());
        var rolling = (rg.velocity - (engine.GetModificator<ApplyPushVelocity>()?.Given ?? default)) with { Y = 0 };
        float left = rolling.Length() / new Vector2(speed, Slide).Length();
        // The wheel would hardly move along a wall if it took over the speed that the wall leaves it.
        bool isAlongWall = left is > LeastAlongWall and < MostAlongWall;
        // A wheel that an obstacle has thrown back doesn't go on rolling backwards, or it would jerk to and fro there.
        if (!isAlongWall)
            speed = MathF.Max(0, Vector3.Dot(rolling, forward));
        speed = Towards(speed, goal, goal > speed ? acceleration : brake);
        Slide = isAlongWall ? 0 : Towards(Vector3.Dot(rolling, right), 0, grip);
        velocity = (speed * forward + Slide * right) with { Y = velocity.Y };
    }

    public override void AfterVelocityUpdate() { }

    static float Towards(float value, float goal, float change) =>
        value + Math.Clamp(goal - value, -change * GameTime.stepTime, change * GameTime.stepTime);
}
