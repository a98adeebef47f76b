namespace Dunefall.Engine.Input;

/// The touches of this frame.
public static class Touches
{
    internal static void Read(IInputDevices? devices) { }
}
