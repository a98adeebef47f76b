using System.Globalization;
using System.IO;
using Dunefall.Engine.Running;

namespace Dunefall;

/// <summary>Writes the game's log to log.txt in the data folder. Warnings and errors also go to standard error. The
/// game never waits for its log, and goes on if it can't be written.</summary>
sealed class LogFile : IDisposable
{
    readonly BackgroundWriter file;

    public LogFile(string folder)
    {
        // Without a buffer, no text is left to be written when the game ends. On a full disk, that would fail.
        var stream = new FileStream(
            Path.Combine(folder, "log.txt"),
            FileMode.Create,
            FileAccess.Write,
            FileShare.Read,
            bufferSize: 0);
        file = new BackgroundWriter(new StreamWriter(stream) { AutoFlush = true });
        Log.Written += Write;
    }

    public void Dispose()
    {
        Log.Written -= Write;
        file.Dispose();
    }

    void Write(LogLevel level, string text)
    {
        string time = DateTime.UtcNow.ToString("HH:mm:ss.fff", CultureInfo.InvariantCulture);
        string line = $"{time} {level.ToString().ToLowerInvariant()}: {text}{Environment.NewLine}";
        file.Write(line);
        if (level != LogLevel.Message)
            Console.Error.Write(line);
    }
}
