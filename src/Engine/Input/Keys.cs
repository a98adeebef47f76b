using Dunefall.Engine.Running;

namespace Dunefall.Engine.Input;

/// The keyboard for short cuts and for writing; players steer through <see cref="Touches"/>.
public static class Keys
{
    static IInputDevices? devices;

    static Keys() => ProcessState.OnReset(() => (devices, writer, Typed) = (null, null, ""));

    /// Who gets what is typed. As long as there is somebody, keys don't steer.
    public static object? writer;

    /// In this frame, with \b for a step back and \n for the end.
    public static string Typed { get; private set; } = "";

    public static bool WentDown(char key) => devices is not null && devices.WentDown(key);

    internal static void Read(IInputDevices source)
    {
        devices = source;
        Typed = writer is null ? "" : source.ReadTyped();
    }
}
