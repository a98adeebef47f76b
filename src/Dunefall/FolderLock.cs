using System;
using System.IO;

namespace Dunefall;

/// <summary>Keeps the data folder for this game alone, or two would overwrite each other's saves. However the game
/// ends, the system gives the folder free.</summary>
sealed class FolderLock : IDisposable
{
    /// <summary>What the systems answer when somebody else has the file: Linux, macOS, Windows.</summary>
    const int WouldBlock = 11;
    const int WouldBlockOnMac = 35;
    const int SharingViolation = unchecked((int)0x80070020);

    readonly FileStream file;

    public FolderLock(string folder)
    {
        Directory.CreateDirectory(folder);
        try
        {
            file = new FileStream(Path.Combine(folder, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite,
                FileShare.None);
        }
        catch (IOException error) when (error.HResult is WouldBlock or WouldBlockOnMac or SharingViolation)
        {
            throw new IOException("another game is being played with it", error);
        }
    }

    public void Dispose() => file.Dispose();
}
