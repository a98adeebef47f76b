using System.Collections.Concurrent;
using System.IO;
using System.Text;
using System.Threading;

namespace Dunefall;

/// <summary>Writes text to a stream on a thread of its own, so that the game never waits for the stream. If the stream
/// is full, closed or blocked, the text is lost.</summary>
sealed class BackgroundWriter : TextWriter
{
    /// <summary>Pieces of text that are kept for a blocked stream. When there are more, they are lost.</summary>
    const int MostWaiting = 10_000;

    /// <summary>How long the end of the program waits for the last texts to be written.</summary>
    const int MillisecondsToEnd = 500;

    /// <summary>Texts that are still to be written. Null ends the thread.</summary>
    readonly BlockingCollection<string?> waiting = new(MostWaiting);
    readonly TextWriter stream;
    readonly Thread writer;

    public BackgroundWriter(TextWriter stream)
    {
        this.stream = stream;
        writer = new Thread(WriteAll) { IsBackground = true, Name = "Writer" };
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

    void WriteAll()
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
