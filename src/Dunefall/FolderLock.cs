using System.IO;
using System.Threading;

namespace Dunefall;

/// <summary>Reserves the data folder for this game, because two games would overwrite each other's saves. When the game
/// ends, even by a crash, the system releases the folder.</summary>
sealed class FolderLock(string folder) : IDisposable
{
    // Error codes of Linux, macOS and Windows for a file that another process has locked.
    const int WouldBlock = 11;
    const int WouldBlockOnMac = 35;
    const int SharingViolation = unchecked((int)0x80070020);

    readonly string path = Path.Combine(folder, "lock");
    readonly Lock isChecking = new();
    FileStream file = Reserve(folder);

    /// <summary>Reserves the folder again if somebody has deleted it during the game. Throws if another game has been
    /// faster.</summary>
    public void Keep()
    {
        lock (isChecking)
        {
            if (File.GetLastWriteTimeUtc(path) == File.GetLastWriteTimeUtc(file.SafeFileHandle))
                return;
            var again = Reserve(folder);
            file.Dispose();
            file = again;
        }
    }

    public void Dispose() => file.Dispose();

    static FileStream Reserve(string folder)
    {
        Directory.CreateDirectory(folder);
        try
        {
            return new FileStream(Path.Combine(folder, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite,
                FileShare.None);
        }
        catch (IOException error) when (error.HResult is WouldBlock or WouldBlockOnMac or SharingViolation)
        {
            throw new IOException("another game uses the same data folder", error);
        }
    }
}
