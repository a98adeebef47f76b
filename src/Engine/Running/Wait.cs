using System;

namespace Dunefall.Engine.Running;

/// <summary>What a routine yields to say when it goes on.</summary>
public readonly struct Wait
{
    internal enum Kind : byte { Frame, Seconds, RealSeconds, EndOfFrame, Until, Routine }

    internal Kind What { get; private init; }
    internal double Length { get; private init; }
    internal object? On { get; private init; }

    /// <summary>At the next frame.</summary>
    public static Wait Frame => default;

    /// <summary>After that much scaled time, in a later frame even when it is 0.</summary>
    public static Wait Seconds(float seconds) => new() { What = Kind.Seconds, Length = seconds };
    public static Wait RealSeconds(float seconds) => new() { What = Kind.RealSeconds, Length = seconds };

    /// <summary>When this frame has been drawn.</summary>
    public static Wait EndOfFrame => new() { What = Kind.EndOfFrame };
    public static Wait Until(Func<bool> condition) => new() { What = Kind.Until, On = condition };
    public static Wait For(Routine routine) => new() { What = Kind.Routine, On = routine };
}
