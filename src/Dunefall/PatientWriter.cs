using System;
using System.Collections.Concurrent;
using System.IO;
using System.Text;
using System.Threading;

namespace Dunefall;

/// <summary>Hands text to a stream on a thread of its own. A stream that is full, gone or held back keeps nobody
/// waiting: what it doesn't take is lost.</summary>
sealed class PatientWriter : TextWriter
{
    /// <summary>Pieces of text that are kept for a stream that is held back.</summary>
    const int MostWaiting = 10_000;

    /// <summary>Time for the last words when the program ends.</summary>
    const int MillisecondsToEnd = 500;

    /// <summary>Null ends the writing.</summary>
    readonly BlockingCollection<string?> waiting = new(MostWaiting);
    readonly TextWriter stream;
    readonly Thread writer;

    public PatientWriter(TextWriter stream)
    {
        this.stream = stream;
        writer = new Thread(WriteOn) { IsBackground = true, Name = "Writer" };
        writer.Start();
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Dispose();
    }

    public override Encoding Encoding => stream.Encoding;

    public override void Write(char value) => Write([value], 0, 1);

    public override void Write(char[] buffer, int index, int count) => waiting.TryAdd(new string(buffer, index, count));

    protected override void Dispose(bool disposing)
    {
        waiting.TryAdd(null);
        writer.Join(MillisecondsToEnd);
    }

    void WriteOn()
    {
        while (waiting.Take() is { } text)
            try
            {
                stream.Write(text);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
            }
    }
}
