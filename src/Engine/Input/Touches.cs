using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.Input;

/// <summary>All touches of this frame, the oldest first. The left mouse button counts as a finger, and keys and gamepad
/// steer through a touch of their own, so that nothing else in the game has to treat them as a special case.</summary>
public static class Touches
{
    const int MaxTouches = 10;

    static readonly Touch[] touches = new Touch[MaxTouches];
    static (int Width, int Height) window;
    static SteeringFinger steering = new();
    static readonly PinchingFingers pinch = new();

    static Touches() => ProcessState.OnReset(() =>
    {
        Count = 0;
        wheelPinches = false;
        Wheel = 0;
        Script = new TouchScript();
        steering = new SteeringFinger();
        pinch.Lift();
    });

    /// <summary>Makes the mouse wheel act as two pinching fingers, for scenes that can be zoomed. Otherwise, and while
    /// a window is open, it scrolls the list under the mouse.</summary>
    public static bool wheelPinches;

    /// <summary>Notches by which the wheel scrolls the list under the mouse in this frame.</summary>
    internal static float Wheel { get; private set; }
    internal static Vector2 Pointer { get; private set; }

    public static int Count { get; private set; }

    public static ReadOnlySpan<Touch> All => touches.AsSpan(0, Count);

    /// <summary>Creates touches by code, for tests. While it has something to play,
    /// the real devices are ignored.</summary>
    public static TouchScript Script { get; private set; } = new();

    public static Touch Get(int index) => All[index];

    /// <summary>Lets keys and stick that are being held count as newly pressed from the next frame on.</summary>
    public static void SteerAnew() => steering.Lift();

    /// <summary>Makes a finger the first one, and lifts those of keys, stick and wheel until it has left the
    /// screen.</summary>
    public static void TakeOver(int index)
    {
        var finger = touches[index];
        touches.AsSpan(0, index).CopyTo(touches.AsSpan(1));
        touches[0] = finger;
        for (int i = 1; i < Count; i++)
            if (touches[i].IsVirtual)
                touches[i] = touches[i] with { Phase = TouchPhase.Ended };
        steering.Lift();
    }

    internal static void Read(IInputDevices? devices)
    {
        if (devices is not null)
            Screen.Resize(devices.WindowSize.Width, devices.WindowSize.Height);
        bool hasWindowChanged = window != (Screen.Width, Screen.Height);
        window = (Screen.Width, Screen.Height);
        var source = devices is null || Script.IsPlaying ? Script : devices;
        Span<Finger> fingers = stackalloc Finger[MaxTouches];
        int count = source.ReadFingers(fingers[..(MaxTouches - 3)]);
        bool isFree = count == 0;
        Keys.Read(source, isTouched: !isFree);
        steering.Read(KeyFocus.Owner is null ? Keys.Arrows : Vector2.Zero, isFree, fingers, ref count);
        bool pinches = wheelPinches && KeyFocus.Owner is not { IsWindow: true };
        pinch.Read(pinches ? source.Wheel : 0, source.Pointer, isFree, fingers, ref count);
        Wheel = pinches ? 0 : source.Wheel;
        Pointer = source.Pointer;
        Follow(fingers[..count], hasWindowChanged);
    }

    static void Follow(Span<Finger> fingers, bool hasWindowChanged)
    {
        int kept = 0;
        for (int i = 0; i < Count; i++)
            if (touches[i].IsDown)
                touches[kept++] = Next(touches[i], fingers, hasWindowChanged);
        foreach (var finger in fingers)
            if (kept < MaxTouches && IndexOf(finger.Id, kept) < 0)
                touches[kept++] = new Touch(finger.Id, TouchPhase.Began, finger.Position);
        Count = kept;
    }

    static Touch Next(Touch touch, Span<Finger> fingers, bool hasWindowChanged)
    {
        foreach (var finger in fingers)
            if (finger.Id == touch.Id)
            {
                bool hasMoved = finger.Position != touch.Position && !hasWindowChanged;
                return new Touch(touch.Id, hasMoved ? TouchPhase.Moved : TouchPhase.Stationary, finger.Position)
                {
                    StartsAnew = !touch.IsVirtual
                        && (hasWindowChanged || touch is { StartsAnew: true, Phase: not TouchPhase.Moved }),
                };
            }
        return touch with { Phase = Script.IsCancelling ? TouchPhase.Cancelled : TouchPhase.Ended };
    }

    static int IndexOf(int id, int count)
    {
        for (int i = 0; i < count; i++)
            if (touches[i].Id == id)
                return i;
        return -1;
    }
}
