using System;
using System.Numerics;
using Dunefall.Engine.Running;
using Dunefall.Game.Motion.Movement;

namespace Dunefall.Game.Player.Riding;

/// <summary>A wheel goes where it points. In a quick turn it slides on the old way for a while.</summary>
public sealed class Drift : MovementModificator
{
    /// <summary>How fast it gains speed and comes to a stop, in metres per second squared.</summary>
    public float acceleration = 15;
    public float brake = 17;

    /// <summary>How fast it stops sliding.</summary>
    public float grip = 11;

    /// <summary>The speed that is left when it has to turn round.</summary>
    public float turningShare = 0.35f;

    /// <summary>Metres per second aside; to the right above 0.</summary>
    public float Slide { get; private set; }

    public override void PreVelocityUpdate(ref Vector3 velocity)
    {
        if (!groundChecker.IsGrounded())
            return;
        var forward = engine.transform.Forward;
        var right = engine.transform.Right;
        var wanted = velocity with { Y = 0 };
        float goal = MathF.Max(Vector3.Dot(wanted, forward), turningShare * wanted.Length());
        var rolling = rg.velocity - (engine.GetModificator<ApplyPushVelocity>()?.Given ?? default);
        float speed = Vector3.Dot(rolling, forward);
        speed = Towards(speed, goal, goal > speed ? acceleration : brake);
        Slide = Towards(Vector3.Dot(rolling, right), 0, grip);
        velocity = (speed * forward + Slide * right) with { Y = velocity.Y };
    }

    public override void AfterVelocityUpdate() { }

    static float Towards(float value, float goal, float change) =>
        value + Math.Clamp(goal - value, -change * GameTime.stepTime, change * GameTime.stepTime);
}
