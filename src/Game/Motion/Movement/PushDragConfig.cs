using System;

namespace Dunefall.Game.Motion.Movement;

/// <summary>How fast a push wears off: hard pushes sooner than soft ones.</summary>
public sealed class PushDragConfig
{
    public float minDelta = 10;
    public float drag = 0.1f;
    public float magnitudePowerOf = 2;

    /// <summary>Metres per second that are lost in a second at that speed.</summary>
    public float GetPushDelta(float magnitude) => MathF.Max(minDelta, drag * MathF.Pow(magnitude, magnitudePowerOf));
}
