using System;
using System.IO;
using System.Text;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.Storage;

/// Files that survive a kill at any moment: the new text is written beside the old one, flushed and swapped,
/// and the old one stays as a backup. What can't be read is moved aside and never overwritten.
public static class SafeFile
{
    const string Backup = ".bak", Fresh = ".new", Unreadable = ".unreadable-";

    /// Far more than the game ever writes; larger files aren't ours.
    const long SizeLimit = 16 << 20;

    public static void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    /// Throws when the disk refuses; the old file is whole then.
    public static void Write(string path, ReadOnlySpan<byte> content)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        string fresh = path + Fresh;
        using (var file = new FileStream(fresh, FileMode.Create, FileAccess.Write, FileShare.None))
        {
            file.Write(content);
            file.Flush(flushToDisk: true);
        }
        if (File.Exists(path))
            File.Replace(fresh, path, path + Backup);
        else
            File.Move(fresh, path);
    }

    /// What the file holds, or its backup when the file is missing or unreadable; null when there is neither.
    /// Reading may throw any exception to say that the text is no good.
    public static T? Read<T>(string path, Func<string, T> read) where T : class
    {
        if (TryRead(path, read) is { } latest)
            return latest;
        var earlier = TryRead(path + Backup, read);
        if (earlier is not null)
            Log.Message($"The backup of {Path.GetFileName(path)} serves");
        return earlier;
    }

    public static void Delete(string path)
    {
        File.Delete(path);
        File.Delete(path + Backup);
        File.Delete(path + Fresh);
    }

    static T? TryRead<T>(string path, Func<string, T> read) where T : class
    {
        if (!File.Exists(path))
            return null;
        try
        {
            long size = new FileInfo(path).Length;
            if (size > SizeLimit)
                throw new InvalidDataException($"{size >> 20} MB are too much");
            return read(File.ReadAllText(path, new UTF8Encoding(false, throwOnInvalidBytes: true)));
        }
        catch (Exception error) when (error is not OutOfMemoryException)
        {
            MoveAside(path, error.Message);
            return null;
        }
    }

    static void MoveAside(string path, string reason)
    {
        string aside = path + Unreadable + 1;
        for (int i = 2; File.Exists(aside); i++)
            aside = path + Unreadable + i;
        try
        {
            File.Move(path, aside);
            Log.Error($"{Path.GetFileName(path)} can't be read and is moved aside to {Path.GetFileName(aside)}: {reason}");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{Path.GetFileName(path)} can't be read ({reason}) nor moved aside: {error.Message}");
        }
    }
}
