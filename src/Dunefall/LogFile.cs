using System;
using System.Globalization;
using System.IO;
using Dunefall.Engine.Running;

namespace Dunefall;

/// <summary>Writes the game's log to log.txt in the data folder, and what went wrong to standard error too. What a full disk
/// doesn't take is lost: no game ends for its log.</summary>
sealed class LogFile : IDisposable
{
    readonly StreamWriter file;
    readonly object gate = new();

    public LogFile(string folder)
    {
        // Without a buffer, which would have to be emptied on a full disk in the end.
        file = new StreamWriter(new FileStream(
            Path.Combine(folder, "log.txt"),
            FileMode.Create,
            FileAccess.Write,
            FileShare.Read,
            bufferSize: 0))
        { AutoFlush = true };
        Log.Written += Write;
    }

    public void Dispose()
    {
        Log.Written -= Write;
        file.Dispose();
    }

    void Write(LogLevel level, string text)
    {
        string line = string.Create(CultureInfo.InvariantCulture, $"{DateTime.UtcNow:HH:mm:ss.fff} {level.ToString().ToLowerInvariant()}: {text}");
        lock (gate)
            TryWrite(line);
        if (level != LogLevel.Message)
            Console.Error.WriteLine(line);
    }

    void TryWrite(string line)
    {
        try
        {
            file.WriteLine(line);
        }
        catch (IOException)
        {
        }
    }
}
