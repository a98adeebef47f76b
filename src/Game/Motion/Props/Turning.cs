using Dunefall.Engine.Running;

namespace Dunefall.Game.Motion.Props;

/// <summary>Turns an object steadily, such as the wheel of a mill or a weed that rolls.</summary>
public sealed class Turning : Component
{
    Quaternion home;
    float angle;

    /// <summary>Axis of the rotation in the object's own directions.</summary>
    public Vector3 axis = Vector3.UnitZ;
    public float degreesPerSecond = 40;

    protected override void OnCreate() => home = transform.LocalRotation;

    protected override void Update()
    {
        angle = (angle + degreesPerSecond * GameTime.deltaTime) % 360;
        transform.LocalRotation = home * Quaternion.CreateFromAxisAngle(axis, angle * Angles.ToRadians);
    }
}
