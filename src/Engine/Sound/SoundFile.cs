using System.Buffers.Binary;
using System.Buffers.Text;
using System.Collections.Concurrent;
using System.IO;

namespace Dunefall.Engine.Sound;

/// <summary>What an Ogg Vorbis file tells without being decoded. A loop repeats its first frames at its end for a
/// smooth seam. The file's comment "LOOP" says how many, and they don't count as length.</summary>
readonly record struct SoundFile(int Channels, int Frames, int Overlap)
{
    /// <summary>Frames a second of every sound file.</summary>
    public const int SampleRate = 44100;

    const int PageHeaderBytes = 27;
    const int MaxPageBytes = PageHeaderBytes + 255 + 255 * 255;

    static readonly ConcurrentDictionary<string, SoundFile> read = [];

    /// <summary>Reads each file once, also when one game follows another in the same process. Throws an
    /// <see cref="InvalidDataException"/> that says what is wrong with the file.</summary>
    public static SoundFile Read(string path) => read.GetOrAdd(path, Open);

    static SoundFile Open(string path)
    {
        using var file = File.OpenRead(path);
        var end = new byte[Math.Min(file.Length, MaxPageBytes)];
        file.Seek(-end.Length, SeekOrigin.End);
        file.ReadExactly(end);
        file.Position = 0;
        var start = end.AsSpan();
        if (file.Length > MaxPageBytes)
            file.ReadExactly(start = new byte[4096]);

        if (start.Length < 44 || !start.StartsWith("OggS"u8) || !start[28..].StartsWith("\x01vorbis"u8))
            throw new InvalidDataException("it is no Ogg Vorbis file");
        int channels = start[39];
        int rate = BinaryPrimitives.ReadInt32LittleEndian(start[40..]);
        if (channels is not (1 or 2) || rate != SampleRate)
            throw new InvalidDataException(
                $"it has {channels} channels at {rate} Hz; the mixer takes 1 or 2 at {SampleRate} Hz");
        int overlap = ReadOverlap(start);
        return new SoundFile(channels, ReadFrames(end) - overlap, overlap);
    }

    static int ReadOverlap(ReadOnlySpan<byte> start)
    {
        int comment = start.IndexOf("LOOP="u8);
        return comment >= 0 && Utf8Parser.TryParse(start[(comment + 5)..], out int overlap, out _) ? overlap : 0;
    }

    /// <summary>Reads the number of frames from the last page. If that page isn't
    /// complete, the file was cut short.</summary>
    static int ReadFrames(ReadOnlySpan<byte> end)
    {
        int place = end.LastIndexOf("OggS"u8);
        if (place >= 0 && end.Length >= place + PageHeaderBytes)
        {
            var page = end[place..];
            int size = PageHeaderBytes + page[26];
            for (int i = PageHeaderBytes; i < Math.Min(PageHeaderBytes + page[26], page.Length); i++)
                size += page[i];
            bool isLast = (page[5] & 4) != 0;
            if (isLast && size == page.Length)
                return (int)BinaryPrimitives.ReadInt64LittleEndian(page[6..]);
        }
        throw new InvalidDataException("it was cut short");
    }
}
