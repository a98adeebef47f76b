using System.Runtime.InteropServices;

namespace Dunefall;

/// <summary>The files in which Linux reports what input devices do, and the system functions that open, read and write
/// them.</summary>
static unsafe partial class InputFile
{
    public const string Folder = "/dev/input/";

    [StructLayout(LayoutKind.Explicit, Size = 24)]
    public struct Event
    {
        [FieldOffset(16)] public ushort Type;
        [FieldOffset(18)] public ushort Code;
        [FieldOffset(20)] public int Value;
    }

    [LibraryImport("libc", StringMarshalling = StringMarshalling.Utf8)]
    public static partial int open(string file, int flags);

    [LibraryImport("libc")]
    public static partial int ioctl(int file, nuint request, void* data);

    [LibraryImport("libc")]
    public static partial nint read(int file, Event* next, nint size);

    [LibraryImport("libc")]
    public static partial nint write(int file, Event* play, nint size);

    [LibraryImport("libc")]
    public static partial int close(int file);
}
