using System;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.Input;

/// The touches of this frame. The left mouse button is a finger, and keys and gamepad steer through a touch of their own.
public static class Touches
{
    static readonly Touch[] touches = new Touch[10];

    static Touches() => ProcessState.OnReset(() => (Count, wheelPinches, Script) = (0, false, new TouchScript()));

    /// The wheel acts as two fingers that pinch; for scenes that zoom.
    public static bool wheelPinches;

    public static int Count { get; private set; }

    public static ReadOnlySpan<Touch> All => touches.AsSpan(0, Count);

    public static Touch Get(int index) => All[index];

    /// Plays touches where there are no devices: in tests and in the playthrough.
    public static TouchScript Script { get; private set; } = new();

    internal static void Read(IInputDevices? devices) { }
}
