using System;

namespace Dunefall.Engine.Running;

/// What a routine yields to say when it goes on.
public readonly struct Wait
{
    internal enum Kind : byte { Frame, Seconds, RealSeconds, EndOfFrame, Until, Routine }

    internal Kind What { get; private init; }
    internal double Length { get; private init; }
    internal object? On { get; private init; }

    /// At the next frame.
    public static Wait Frame => default;

    /// After that much scaled time, in a later frame even when it is 0.
    public static Wait Seconds(float seconds) => new() { What = Kind.Seconds, Length = seconds };
    public static Wait RealSeconds(float seconds) => new() { What = Kind.RealSeconds, Length = seconds };

    /// When this frame has been drawn.
    public static Wait EndOfFrame => new() { What = Kind.EndOfFrame };
    public static Wait Until(Func<bool> condition) => new() { What = Kind.Until, On = condition };
    public static Wait For(Routine routine) => new() { What = Kind.Routine, On = routine };
}
