using System.Runtime.InteropServices;

namespace Dunefall;

/// <summary>Asks the system whether the left mouse button was pressed, however briefly. Touchpads press and release it
/// between two frames, and raylib only reports whether it is down at the moment.</summary>
static unsafe partial class Clicks
{
    const string X11 = "libX11.so.6";
    const string Quartz = "/System/Library/Frameworks/ApplicationServices.framework/ApplicationServices";

    // Numbers that the systems' own functions expect or return.
    const int LeftButton = 1;
    const int LeftMouseDown = 1;
    const int CombinedSession = 0;
    const int GenericEvent = 35;
    const int RawButtonPress = 15;
    const int AllMasters = 1;
    const int LongestEventBytes = 192;

    /// <summary>A connection to the X server beside that of raylib, or 0.</summary>
    public static readonly nint display = OpenDisplay();

    static uint macCount;

    /// <summary>Returns true if the button was pressed anywhere on the screen since the last call. Always returns false
    /// on systems that don't report it.</summary>
    public static bool Take()
    {
        if (OperatingSystem.IsWindows())
            return (GetAsyncKeyState(LeftButton) & 1) != 0;
        if (OperatingSystem.IsMacOS())
        {
            uint before = macCount;
            return (macCount = CGEventSourceCounterForEventType(CombinedSession, LeftMouseDown)) != before;
        }
        return display != 0 && ReadPresses();
    }

    static bool ReadPresses()
    {
        bool wentDown = false;
        byte* next = stackalloc byte[LongestEventBytes];
        while (XPending(display) > 0)
        {
            XNextEvent(display, next);
            var cookie = (Cookie*)next;
            if (cookie->Type != GenericEvent || XGetEventData(display, cookie) == 0)
                continue;
            wentDown |= cookie->Kind == RawButtonPress && ((RawPress*)cookie->Data)->Button == LeftButton;
            XFreeEventData(display, cookie);
        }
        return wentDown;
    }

    /// <summary>Opens a second connection to the X server, which is told about every press of a button. Returns 0 if
    /// there is no server that can do this.</summary>
    static nint OpenDisplay()
    {
        if (!OperatingSystem.IsLinux())
            return 0;
        try
        {
            nint opened = XOpenDisplay(0);
            if (opened == 0 || XQueryExtension(opened, "XInputExtension", out _, out _, out _) == 0)
                return 0;
            byte* bits = stackalloc byte[] { 0, 1 << (RawButtonPress - 8) };
            var mask = new Mask { Device = AllMasters, Length = 2, Bits = bits };
            var major = 2;
            var minor = 0;
            _ = XIQueryVersion(opened, ref major, ref minor);
            _ = XISelectEvents(opened, XDefaultRootWindow(opened), &mask, 1);
            _ = XFlush(opened);
            return opened;
        }
        catch (DllNotFoundException)
        {
            return 0;
        }
    }

    [StructLayout(LayoutKind.Sequential)]
    struct Cookie
    {
        public int Type;
        public nuint Serial;
        public int IsSent;
        public nint Display;
        public int Extension;
        public int Kind;
        public uint Number;
        public void* Data;
    }

    [StructLayout(LayoutKind.Sequential)]
    struct RawPress
    {
        public int Type;
        public nuint Serial;
        public int IsSent;
        public nint Display;
        public int Extension;
        public int Kind;
        public nuint Time;
        public int Device;
        public int Source;
        public int Button;
    }

    [StructLayout(LayoutKind.Sequential)]
    struct Mask
    {
        public int Device;
        public int Length;
        public byte* Bits;
    }

    [LibraryImport("user32.dll")]
    private static partial short GetAsyncKeyState(int key);

    [LibraryImport(Quartz)]
    private static partial uint CGEventSourceCounterForEventType(int source, uint kind);

    [LibraryImport(X11)]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport(X11, StringMarshalling = StringMarshalling.Utf8)]
    private static partial int XQueryExtension(nint display, string name, out int opcode, out int firstEvent,
        out int firstError);

    [LibraryImport(X11)]
    private static partial nuint XDefaultRootWindow(nint display);

    [LibraryImport(X11)]
    private static partial int XFlush(nint display);

    [LibraryImport(X11)]
    private static partial int XPending(nint display);

    [LibraryImport(X11)]
    private static partial int XNextEvent(nint display, byte* next);

    [LibraryImport(X11)]
    private static partial int XGetEventData(nint display, Cookie* cookie);

    [LibraryImport(X11)]
    private static partial void XFreeEventData(nint display, Cookie* cookie);

    [LibraryImport("libXi.so.6")]
    private static partial int XIQueryVersion(nint display, ref int major, ref int minor);

    [LibraryImport("libXi.so.6")]
    private static partial int XISelectEvents(nint display, nuint window, Mask* masks, int count);
}
