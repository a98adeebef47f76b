using System.Runtime.InteropServices;

namespace Dunefall.Tests;

/// <summary>Tells for how long the X server believes that nobody is there. Desktops switch the screen off by
/// this.</summary>
static unsafe partial class IdleTime
{
    const string Extensions = "libXext.so.6";

    static readonly nuint counter = Find("IDLETIME");

    public static long Milliseconds
    {
        get
        {
            _ = XSyncQueryCounter(Clicks.display, counter, out var value);
            return (long)value.High << 32 | value.Low;
        }
    }

    static nuint Find(string name)
    {
        _ = XSyncInitialize(Clicks.display, out _, out _);
        var counters = XSyncListSystemCounters(Clicks.display, out int count);
        for (int i = 0; i < count; i++)
            if (Marshal.PtrToStringUTF8(counters[i].Name) == name)
                return counters[i].Number;
        throw new NotSupportedException($"The X server has no {name}");
    }

    readonly record struct Value(int High, uint Low);

    readonly record struct Counter(nint Name, nuint Number, Value Resolution);

    [LibraryImport(Extensions)]
    private static partial int XSyncInitialize(nint display, out int major, out int minor);

    [LibraryImport(Extensions)]
    private static partial Counter* XSyncListSystemCounters(nint display, out int count);

    [LibraryImport(Extensions)]
    private static partial int XSyncQueryCounter(nint display, nuint counter, out Value value);
}
