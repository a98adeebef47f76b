using System.IO;

namespace Dunefall;

/// <summary>Reserves the data folder for this game, because two games would overwrite each other's saves. When the game
/// ends, even by a crash, the system releases the folder.</summary>
sealed class FolderLock : IDisposable
{
    // Error codes of Linux, macOS and Windows for a file that another process has locked.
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
