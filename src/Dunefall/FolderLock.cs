using System.IO;
using System.Threading;

namespace Dunefall;

/// <summary>Reserves the data folder for this game, because two games would overwrite each other's saves. When the game
/// ends, even by a crash, the system releases the folder.</summary>
sealed class FolderLock : IDisposable
{
    // Error codes of Linux, macOS and Windows for a file that another process has locked.
    const int WouldBlock = 11;
    const int WouldBlockOnMac = 35;
    const int SharingViolation = unchecked((int)0x80070020);

    const int MarkBytes = 16;

    /// <summary>The longest that the reserved file can get, as a multiple of its mark. What follows the mark means
    /// nothing.</summary>
    const int LongestFile = 1 << 12;

    readonly string path;
    readonly Lock isChecking = new();

    /// <summary>Mark in the reserved file by which this game knows its folder again. Each game has its own.</summary>
    readonly Guid mark;
    FileStream file;

    public FolderLock(string folder)
    {
        path = Path.Combine(folder, "lock");
        Directory.CreateDirectory(folder);
        file = Reserve(FileMode.OpenOrCreate);
        try
        {
            RandomAccess.Write(file.SafeFileHandle, Guid.NewGuid().ToByteArray(), 0);
            file.Flush(flushToDisk: true);
        }
        catch (IOException)
        {
            // A full disk may refuse the mark. The one that the last game has left does as well.
        }
        mark = ReadMark();
    }

    /// <summary>Reserves the folder again if it was away during the game, or if a copy has taken its place. Throws
    /// while it is away, even if a lost disk has left an empty folder. Also throws if another game has used the folder
    /// since then, because this game would overwrite what the other has saved.</summary>
    public void Keep()
    {
        lock (isChecking)
        {
            if (TestPlace())
                return;
            // Released first, because the game's own old file would look like one that another game has reserved.
            file.Dispose();
            file = Reserve(FileMode.Open);
            if (ReadMark() == mark)
                return;
            file.Dispose();
            throw new IOException("another game has used the data folder since then");
        }
    }

    public void Dispose() => file.Dispose();

    /// <summary>Changes the length of the reserved file. Returns true if it is still the one in the folder and has this
    /// game's mark. Even a copy that has kept its time and content doesn't follow. After a disk was pulled out or a
    /// network has failed, the file can never be changed again, even when the folder is back.</summary>
    bool TestPlace()
    {
        try
        {
            long marks = 1 + (file.Length / MarkBytes + Random.Shared.Next(LongestFile - 1)) % LongestFile;
            long length = marks * MarkBytes;
            file.SetLength(length);
            var found = new FileInfo(path);
            if (found.LinkTarget is not null)
                found = (FileInfo)found.ResolveLinkTarget(returnFinalTarget: true)!;
            return found.Exists && found.Length == length && ReadMark() == mark;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ObjectDisposedException)
        {
            return false;
        }
    }

    FileStream Reserve(FileMode mode)
    {
        try
        {
            return new FileStream(path, mode, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException error) when (error.HResult is WouldBlock or WouldBlockOnMac or SharingViolation)
        {
            throw new IOException("another game uses the same data folder", error);
        }
    }

    Guid ReadMark()
    {
        var bytes = new byte[MarkBytes];
        RandomAccess.Read(file.SafeFileHandle, bytes, 0);
        return new Guid(bytes);
    }
}
