namespace Dunefall.Engine.Input;

public enum TouchPhase
{
    Began,
    Moved,
    Stationary,
    Ended,
    Cancelled,
}

/// <summary>A finger on the screen. Its position is in pixels from the bottom left.</summary>
public readonly record struct Touch(int Id, TouchPhase Phase, Vector2 Position)
{
    public bool IsDown => Phase is TouchPhase.Began or TouchPhase.Moved or TouchPhase.Stationary;

    /// <summary>True if keys, stick or wheel make this touch. Such a touch steers and zooms but presses no buttons, so
    /// what lies where it comes down doesn't matter.</summary>
    public bool IsVirtual => Id < 0;

    /// <summary>True from the moment at which the window changes under a finger until the finger has moved. Its former
    /// position says nothing any more, so whatever it does is measured from the new one. A mouse reports that only when
    /// it moves.</summary>
    public bool StartsAnew { get; init; }
}
