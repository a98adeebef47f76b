namespace Dunefall.Game.Motion.Movement;

/// <summary>Determines how quickly a push wears off. A hard push loses speed faster than a soft one.</summary>
public sealed class PushDragConfig
{
    public float minDelta = 10;
    public float drag = 0.1f;
    public float magnitudePowerOf = 2;

    /// <summary>Returns the deceleration of a push at this speed, in metres per second squared.</summary>
    public float GetPushDelta(float magnitude) => MathF.Max(minDelta, drag * MathF.Pow(magnitude, magnitudePowerOf));
}
