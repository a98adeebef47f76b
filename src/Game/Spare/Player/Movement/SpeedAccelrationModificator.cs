using Dunefall.Engine.Running;
using Dunefall.Game.Motion.Movement;

namespace Dunefall.Game.Spare.Player.Movement;

/// <summary>Lets a character gather speed while it is steered and slow down softly afterwards.</summary>
public sealed class SpeedAccelrationModificator : MovementModificator
{
    public float accelerationPerSecond = 10;
    public float stopDamping = 0.1f;

    float stopVel;

    public override void PreVelocityUpdate(ref Vector3 velocity)
    {
        float speed = engine.CurrentSpeed;
        if (engine.MoveDirection.Length() > 0.01f)
        {
            if (speed < engine.MaxSpeed)
                engine.SetSpeed(speed + accelerationPerSecond * GameTime.stepTime);
        }
        else if (speed > 0)
        {
            engine.SetSpeed(Smooth.Damp(speed, 0, ref stopVel, stopDamping, GameTime.deltaTime));
        }
    }

    public override void AfterVelocityUpdate() { }
}
