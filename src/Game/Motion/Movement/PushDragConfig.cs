using System;

namespace Dunefall.Game.Motion.Movement;

/// How fast a push wears off: hard pushes sooner than soft ones.
public sealed class PushDragConfig
{
    public float minDelta = 10;
    public float drag = 0.1f;
    public float magnitudePowerOf = 2;

    /// Metres per second that are lost in a second at that speed.
    public float GetPushDelta(float magnitude) => MathF.Max(minDelta, drag * MathF.Pow(magnitude, magnitudePowerOf));
}
