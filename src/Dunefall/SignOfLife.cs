using System.Runtime.InteropServices;
using System.Threading;

namespace Dunefall;

/// <summary>Tells the system that somebody is there, because no system counts gamepads when it decides whether the
/// screen goes dark. Linux desktops that run on Wayland don't listen to this.</summary>
static partial class SignOfLife
{
    const string X11 = "libX11.so.6";
    const string CoreFoundation = "/System/Library/Frameworks/CoreFoundation.framework/CoreFoundation";
    const string IOKit = "/System/Library/Frameworks/IOKit.framework/IOKit";

    const int MillisecondsBetweenSigns = 1000;

    // Numbers that the systems' own functions expect.
    const uint SystemAndDisplayRequired = 3;
    const uint MouseMove = 1;
    const uint Utf8 = 0x08000100;
    const int LocalUser = 0;

    static long nextAt;
    static nint macReason;
    static uint macSign;

    /// <summary>Called in each frame in which the player uses a gamepad.</summary>
    public static void Give()
    {
        if (Environment.TickCount64 < nextAt)
            return;
        nextAt = Environment.TickCount64 + MillisecondsBetweenSigns;
        if (OperatingSystem.IsLinux())
            TellXServer();
        else
            // These systems may ask other programs first, which can take long.
            ThreadPool.QueueUserWorkItem(static _ => TellWindowsOrMac());
    }

    static void TellXServer()
    {
        if (Clicks.display == 0)
            return;
        _ = XResetScreenSaver(Clicks.display);
        _ = XFlush(Clicks.display);
    }

    static void TellWindowsOrMac()
    {
        try
        {
            if (OperatingSystem.IsMacOS())
                TellMac();
            else
                TellWindows();
        }
        catch (TypeLoadException)
        {
            // On a system that lacks one of these functions, the screen goes dark as ever.
        }
    }

    static void TellMac()
    {
        if (macReason == 0)
            macReason = CFStringCreateWithCString(0, "Somebody plays with a gamepad", Utf8);
        _ = IOPMAssertionDeclareUserActivity(macReason, LocalUser, ref macSign);
    }

    /// <summary>Keeps the screen on. A screen saver only listens to keys and mouse, so the mouse also moves by
    /// nothing.</summary>
    static void TellWindows()
    {
        _ = SetThreadExecutionState(SystemAndDisplayRequired);
        SendMouse(MouseMove, 0, 0, 0, 0);
    }

    [LibraryImport(X11)]
    private static partial int XResetScreenSaver(nint display);

    [LibraryImport(X11)]
    private static partial int XFlush(nint display);

    [LibraryImport("kernel32.dll")]
    private static partial uint SetThreadExecutionState(uint state);

    [LibraryImport("user32.dll", EntryPoint = "mouse_event")]
    private static partial void SendMouse(uint kind, int x, int y, int data, nint extra);

    [LibraryImport(CoreFoundation, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint CFStringCreateWithCString(nint allocator, string text, uint encoding);

    [LibraryImport(IOKit)]
    private static partial int IOPMAssertionDeclareUserActivity(nint reason, int kind, ref uint sign);
}
