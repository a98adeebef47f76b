using System.Diagnostics;
using System.IO;
using System.Linq;
using System.Text;
using System.Threading;
using System.Threading.Tasks;
using Dunefall.Engine.Running;
using Microsoft.Win32.SafeHandles;

namespace Dunefall.Engine.Storage;

/// <summary>Reads and writes files so that they survive if the program is killed at any moment. The new text is written
/// to a separate file that then takes the old one's place, and the old one stays as a backup. A damaged file is moved
/// aside. A file that can't be read for another reason is never overwritten.</summary>
public static class SafeFile
{
    /// <summary>What has happened to a file since the game began.</summary>
    sealed class History
    {
        /// <summary>True if the file could neither be read nor moved aside, so
        /// that it must not be overwritten.</summary>
        public bool isLocked;

        /// <summary>The latest text that the file should contain.</summary>
        public byte[] text = [];

        /// <summary>Writes the file. Fails if the disk refuses the text.</summary>
        public Task writing = Task.CompletedTask;

        /// <summary>Moves the file from the system's memory to the disk. The result is false if the disk refuses it.
        /// Null if this game has neither read nor written the file, so that nobody knows whether the disk has
        /// it.</summary>
        public Task<bool>? flush;

        /// <summary>True from when the disk refuses to flush the file until a flush succeeds.</summary>
        public bool isFlushRefused;

        public bool IsRefused => isFlushRefused || !writing.IsCompletedSuccessfully;
    }

    const string Backup = ".bak";
    const string New = ".new";
    const string Replaced = ".old";
    const string Unreadable = ".unreadable-";

    /// <summary>Files larger than 16 MB can't be the game's own, which are far smaller.</summary>
    const long SizeLimit = 16 << 20;

    /// <summary>Milliseconds for which the last save waits when the game ends. Nothing is written after that.</summary>
    const int PatienceAtTheEnd = 3000;

    const int MillisecondsBetweenTries = 50;
    static readonly TimeSpan usualInsistence = TimeSpan.FromSeconds(2);

    static readonly Dictionary<string, History> files = [];

    /// <summary>Milliseconds for which the game waits for a disk that doesn't answer. Texts that aren't written by then
    /// are written as soon as it does.</summary>
    public static int patience = Timeout.Infinite;

    /// <summary>How long the game tries again if the system refuses to open or move a file.</summary>
    internal static TimeSpan insistence = usualInsistence;

    /// <summary>Called before each file is written, not always on the game's own thread. If it throws, the old file
    /// stays as it is.</summary>
    public static Action? beforeWriting;

    /// <summary>Writes a file. Tests replace this by a slow disk.</summary>
    internal static Action<string, byte[]> writeToDisk = File.WriteAllBytes;
    internal static Action<SafeFileHandle> flushToDisk = Disk.Flush;

    static SafeFile() => ProcessState.OnReset(() =>
    {
        WaitForDisk();
        files.Clear();
        patience = Timeout.Infinite;
        insistence = usualInsistence;
        beforeWriting = null;
        writeToDisk = File.WriteAllBytes;
        flushToDisk = Disk.Flush;
    });

    /// <summary>True if the last text of any file isn't written, because the disk
    /// refuses it or hasn't answered yet.</summary>
    public static bool IsAnyRefused
    {
        get
        {
            foreach (var file in files.Values)
                if (file.IsRefused)
                    return true;
            return false;
        }
    }

    internal static bool IsRefused(string path) => files.TryGetValue(path, out var file) && file.IsRefused;

    public static void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    /// <summary>Throws if the disk refuses the text or doesn't answer. The old file
    /// is still complete in that case.</summary>
    public static void Write(string path, ReadOnlySpan<byte> content)
    {
        var file = Of(path);
        file.text = content.ToArray();
        file.writing = file.writing.ContinueWith(_ => Replace(path, file), TaskContinuationOptions.LongRunning);
        if (Task.WaitAny([file.writing], patience) < 0)
            throw new IOException($"the disk doesn't answer, so {Path.GetFileName(path)} isn't written yet");
        file.writing.GetAwaiter().GetResult();
    }

    /// <summary>Returns the content of a file, or of its backup if the file is missing or unreadable, or null if there
    /// is neither. <c>read</c> may throw any exception to reject a text.</summary>
    public static T? Read<T>(string path, Func<string, T> read) where T : class
    {
        var file = Of(path);
        Task.WaitAny(file.writing);
        CompleteReplacement(path);
        if (TryRead(path, read, file) is { } latest)
        {
            // An earlier game may have ended before the disk had its last text, which the first save makes the backup.
            if (file.flush is null)
                Flush(path, file);
            return latest;
        }
        var earlier = TryRead(path + Backup, read, file);
        if (earlier is not null)
            Log.Message($"The backup of {Path.GetFileName(path)} takes its place");
        return earlier;
    }

    /// <summary>Lets texts wait longer for the disk from now on. Call this before the last save.</summary>
    internal static void BePatient()
    {
        if (patience != Timeout.Infinite)
            patience = PatienceAtTheEnd;
    }

    /// <summary>Waits until the disk has taken or refused everything, but no longer than this many
    /// milliseconds.</summary>
    internal static void WaitForDisk(int milliseconds = Timeout.Infinite) => ReachDisk().Wait(milliseconds);

    /// <summary>Waits until the disk has taken or refused everything that is written so far. The result is true if it
    /// has taken all of it, so that not even a power cut can harm it.</summary>
    public static async Task<bool> ReachDisk()
    {
        bool[] areTaken = await Task.WhenAll(files.Values.Select(IsTaken)).ConfigureAwait(false);
        return Array.TrueForAll(areTaken, static isTaken => isTaken);

        static async Task<bool> IsTaken(History file)
        {
            var writing = file.writing;
            await Task.WhenAny(writing).ConfigureAwait(false);
            return writing.IsCompletedSuccessfully && (file.flush is null || await file.flush.ConfigureAwait(false));
        }
    }

    static History Of(string path)
    {
        if (!files.TryGetValue(path, out var file))
            files.Add(path, file = new History());
        return file;
    }

    static void Replace(string path, History file)
    {
        if (file.isLocked)
            throw new UnauthorizedAccessException($"{Path.GetFileName(path)} couldn't be read and isn't overwritten");
        beforeWriting?.Invoke();
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        writeToDisk(path + New, file.text);
        if (file.flush is { IsCompleted: false })
            Log.Message($"The disk hasn't taken the last {Path.GetFileName(path)} yet, so its backup stays as it is");
        Insist(() => PutInPlace(path, file));
        Flush(path, file);
    }

    static void PutInPlace(string path, History file)
    {
        // The backup is the old file itself. A copy would still have to get to the disk. Only a text that the disk is
        // known to have replaces an earlier backup, or a power cut could leave neither.
        if (File.Exists(path) && (file.flush is { IsCompleted: true, Result: true } || !File.Exists(path + Backup)))
            File.Move(path, path + Backup, overwrite: true);
        try
        {
            File.Move(path + New, path, overwrite: true);
        }
        catch (UnauthorizedAccessException) when (File.Exists(path))
        {
            // Windows overwrites no file that is open, such as one that is being flushed, but may move it away.
            File.Move(path, path + Replaced, overwrite: true);
            File.Move(path + New, path);
        }
    }

    static void Insist(Action act) => Insist(() =>
    {
        act();
        return true;
    });

    /// <summary>Opens or moves a file, and tries again for a moment if the system refuses that. Windows does so while
    /// another program has the file open, such as a virus scanner.</summary>
    static T Insist<T>(Func<T> act)
    {
        long start = Stopwatch.GetTimestamp();
        while (true)
            try
            {
                return act();
            }
            catch (Exception refusal)
                when (Stopwatch.GetElapsedTime(start) < insistence
                    && refusal is IOException or UnauthorizedAccessException
                    && refusal is not (FileNotFoundException or DirectoryNotFoundException))
            {
                Thread.Sleep(MillisecondsBetweenTries);
            }
    }

    /// <summary>Puts the new file in its place if the game was killed after the old file had become the
    /// backup.</summary>
    static void CompleteReplacement(string path)
    {
        if (File.Exists(path) || !File.Exists(path + Backup) || !File.Exists(path + New))
            return;
        try
        {
            Insist(() => File.Move(path + New, path));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The latest {Path.GetFileName(path)} can't be put in its place: {error.Message}");
        }
    }

    /// <summary>Begins to flush a file after its earlier flushes.</summary>
    static void Flush(string path, History file)
    {
        file.flush = (file.flush ?? Task.CompletedTask)
            .ContinueWith(_ => !(file.isFlushRefused = !Flush(path)), TaskScheduler.Default);
        // A program that may wait for the disk learns at once whether it has taken the text.
        if (patience == Timeout.Infinite)
            file.flush.Wait();
    }

    static bool Flush(string path)
    {
        try
        {
            // Windows flushes only files that may be written. Elsewhere, a file that only its folder lets the game
            // replace can be flushed, too.
            using var file = Insist(() => File.OpenHandle(path,
                access: OperatingSystem.IsWindows() ? FileAccess.Write : FileAccess.Read,
                share: FileShare.ReadWrite | FileShare.Delete));
            flushToDisk(file);
            return true;
        }
        catch (Exception gone) when (gone is FileNotFoundException or DirectoryNotFoundException)
        {
            return false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The disk refuses {Path.GetFileName(path)}, so its backup stays as it is: {error.Message}");
            return false;
        }
    }

    static T? TryRead<T>(string path, Func<string, T> read, History file) where T : class
    {
        if (!File.Exists(path))
            return null;
        try
        {
            long size = new FileInfo(path).Length;
            if (size > SizeLimit)
                throw new InvalidDataException($"{size >> 20} MB are too much");
            return read(Insist(() => File.ReadAllText(path, new UTF8Encoding(false, throwOnInvalidBytes: true))));
        }
        catch (UnauthorizedAccessException error)
        {
            file.isLocked = true;
            Log.Error($"{Path.GetFileName(path)} may not be read: {error.Message}");
        }
        catch (Exception error) when (error is not OutOfMemoryException)
        {
            file.isLocked |= !MoveAside(path, error.Message);
        }
        return null;
    }

    static bool MoveAside(string path, string reason)
    {
        string aside = path + Unreadable + 1;
        for (int i = 2; File.Exists(aside); i++)
            aside = path + Unreadable + i;
        try
        {
            File.Move(path, aside);
            Log.Error(
                $"{Path.GetFileName(path)} can't be read and is moved aside to {Path.GetFileName(aside)}: {reason}");
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{Path.GetFileName(path)} can't be read ({reason}) nor moved aside: {error.Message}");
            return false;
        }
    }
}
