using System.Runtime.InteropServices;

namespace Dunefall.Drawing.Gpu;

/// <summary>Everything that the graphics driver has been told to draw and hasn't drawn yet.</summary>
static unsafe class GpuQueue
{
    static readonly delegate* unmanaged<void> flush = FindFlush();

    /// <summary>Asks the driver to begin now, while the game prepares the rest of the frame. Drivers that draw with the
    /// processor otherwise leave most of its cores idle until the frame is complete.</summary>
    public static void Begin()
    {
        if (flush is not null)
            flush();
    }

    /// <summary>Returns OpenGL's function for this, which raylib doesn't offer. Only Linux is likely to draw with the
    /// processor, so other systems do without it.</summary>
    static delegate* unmanaged<void> FindFlush() =>
        OperatingSystem.IsLinux()
        && NativeLibrary.TryLoad("libGL.so.1", out nint library)
        && NativeLibrary.TryGetExport(library, "glFlush", out nint function)
            ? (delegate* unmanaged<void>)function
            : null;
}
