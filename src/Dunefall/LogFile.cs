using System;
using System.Globalization;
using System.IO;
using Dunefall.Engine.Running;

namespace Dunefall;

/// Writes the game's log to log.txt in the data folder, and what went wrong to standard error too.
sealed class LogFile : IDisposable
{
    readonly StreamWriter file;
    readonly object gate = new();

    public LogFile(string folder)
    {
        file = new StreamWriter(Path.Combine(folder, "log.txt"), append: false) { AutoFlush = true };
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
            file.WriteLine(line);
        if (level != LogLevel.Message)
            Console.Error.WriteLine(line);
    }
}
