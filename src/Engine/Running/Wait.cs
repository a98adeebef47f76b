namespace Dunefall.Engine.Running;

/// <summary>Tells when a routine continues. A routine yields one after each of its steps.</summary>
public readonly struct Wait
{
    internal enum Kind : byte { Frame, Seconds, RealSeconds, EndOfFrame, Until, Routine }

    internal Kind What { get; private init; }
    internal double Length { get; private init; }
    internal object? On { get; private init; }

    /// <summary>Lets the routine continue in the next frame.</summary>
    public static Wait Frame => default;

    /// <summary>Lets the routine continue after this many seconds of scaled time, and never in the
    /// same frame, even for 0 seconds.</summary>
    public static Wait Seconds(float seconds) => new() { What = Kind.Seconds, Length = seconds };
    public static Wait RealSeconds(float seconds) => new() { What = Kind.RealSeconds, Length = seconds };

    /// <summary>Lets the routine continue once this frame has been drawn.</summary>
    public static Wait EndOfFrame => new() { What = Kind.EndOfFrame };
    public static Wait Until(Func<bool> condition) => new() { What = Kind.Until, On = condition };
    public static Wait For(Routine routine) => new() { What = Kind.Routine, On = routine };
}
