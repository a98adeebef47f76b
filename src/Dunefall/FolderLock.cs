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

    /// <summary>The longest that the reserved file can get, in bytes. Its content means nothing.</summary>
    const int LongestFile = 1 << 16;

    readonly string path = Path.Combine(folder, "lock");
    readonly Lock isChecking = new();

    /// <summary>The reserved file. Null once another game has got the folder: this one must never save there again, not
    /// even after the other has ended, because it doesn't know what the other has saved.</summary>
    FileStream? file = Reserve(folder) ?? throw new IOException("another game uses the same data folder");

    /// <summary>Reserves the folder again if it was away during the game, or if somebody has deleted it or put a copy
    /// in its place. Throws if it is still away, or if another game has been faster.</summary>
    public void Keep()
    {
        // Windows lets nobody delete or move a folder while one of its files is in use.
        if (OperatingSystem.IsWindows())
            return;
        lock (isChecking)
        {
            if (file is not null && !IsInPlace(file))
            {
                // Released first, because the game's own old file would look like one that another game has reserved.
                file.Dispose();
                file = Reserve(folder);
            }
            if (file is null)
                throw new IOException("another game has taken over the data folder");
        }
    }

    public void Dispose() => file?.Dispose();

    /// <summary>Returns true if the reserved file is still the one in the folder. Even a copy that has kept its time
    /// and content doesn't follow when the file changes its length. After a disk was pulled out or a network has
    /// failed, the file can never be changed again, even when the folder is back.</summary>
    bool IsInPlace(FileStream file)
    {
        try
        {
            long length = 1 + (file.Length + Random.Shared.Next(LongestFile - 1)) % LongestFile;
            file.SetLength(length);
            var found = new FileInfo(path);
            if (found.LinkTarget is not null)
                found = (FileInfo)found.ResolveLinkTarget(returnFinalTarget: true)!;
            return found.Exists && found.Length == length;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ObjectDisposedException)
        {
            return false;
        }
    }

    /// <summary>Returns null if another game has reserved the folder.</summary>
    static FileStream? Reserve(string folder)
    {
        Directory.CreateDirectory(folder);
        try
        {
            return new FileStream(Path.Combine(folder, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite,
                FileShare.None);
        }
        catch (IOException error) when (error.HResult is WouldBlock or WouldBlockOnMac or SharingViolation)
        {
            return null;
        }
    }
}
