using Dunefall.Engine.Running;

namespace Dunefall.Engine.Input;

/// The keyboard for developers' short cuts; players steer through <see cref="Touches"/>.
public static class Keys
{
    static IInputDevices? devices;

    static Keys() => ProcessState.OnReset(() => devices = null);

    public static bool WentDown(char key) => devices is not null && devices.WentDown(key);

    internal static void Read(IInputDevices source) => devices = source;
}
