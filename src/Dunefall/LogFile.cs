using System.Globalization;
using System.IO;
using Dunefall.Engine.Running;

namespace Dunefall;

/// <summary>Writes the game's log to log.txt in the data folder. Warnings and errors also go to standard error. The
/// game never waits for its log, and goes on if it can't be written.</summary>
sealed class LogFile : IDisposable
{
    /// <summary>Keeps what is logged before the data folder is known: composing the story reveals many mistakes in the
    /// content, and already the command line's help needs its steps.</summary>
    TextWriter file = new StringWriter();

    public LogFile() => Log.Written += Write;

    public void Open(string folder)
    {
        // Without a buffer, no text is left to be written when the game ends. On a full disk, that would fail.
        var stream = new FileStream(
            Path.Combine(folder, "log.txt"),
            FileMode.Create,
            FileAccess.Write,
            FileShare.Read,
            bufferSize: 0);
        string soFar = file.ToString()!;
        file = new BackgroundWriter(new StreamWriter(stream) { AutoFlush = true });
        file.Write(soFar);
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
