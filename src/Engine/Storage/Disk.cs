using System.IO;
using System.Runtime.InteropServices;
using Microsoft.Win32.SafeHandles;

namespace Dunefall.Engine.Storage;

/// <summary>Moves files from the system's memory to the disk, so that they survive a power cut.</summary>
static class Disk
{
    /// <summary>Errors of Linux and macOS that are no refusal: none at all (0), an interrupted flush that succeeded at
    /// the next attempt (4), and disks that can't be told to flush (22, 25, 45, 95, 102).</summary>
    static readonly int[] harmless = [0, 4, 22, 25, 45, 95, 102];

    /// <summary>Throws if the disk refuses the file.</summary>
    public static void Flush(SafeFileHandle file)
    {
        RandomAccess.FlushToDisk(file);
        // Except on Windows, .NET 10 returns as if all were well, and only keeps the system's error.
        int error = OperatingSystem.IsWindows() ? 0 : Marshal.GetLastPInvokeError();
        if (Array.IndexOf(harmless, error) < 0)
            throw new IOException(Marshal.GetPInvokeErrorMessage(error));
    }
}
