using System;
using System.IO;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Sound;

/// <summary>A sound file. Its length is known at once; it is decoded only when there are speakers. A missing or broken
/// file is silence.</summary>
public sealed class AudioClip
{
    const float LongestInMemory = 10;

    static long turns;

    readonly DecodedSamples? inMemory;
    string? fault;

    internal AudioClip(string name, string path)
    {
        this.name = name;
        Path = path;
        try
        {
            File = SoundFile.Read(path);
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            fault = error is FileNotFoundException or DirectoryNotFoundException ? "it is missing" : error.Message;
        }
        if (Length <= LongestInMemory)
            inMemory = new DecodedSamples(this);
    }

    public string name { get; }

    /// <summary>In seconds, at pitch 1.</summary>
    public float Length => (float)File.Frames / SoundFile.Rate;

    internal string Path { get; }
    internal SoundFile File { get; }

    /// <summary>While one plays, the music steps back.</summary>
    internal bool IsJingle =>
        name.StartsWith("jingle_", StringComparison.Ordinal) || name.StartsWith("fanfare_", StringComparison.Ordinal);

    /// <summary>Long clips are decoded while they play, each time anew.</summary>
    internal bool IsStreamed => inMemory is null;
    internal ClipSamples Samples => inMemory as ClipSamples ?? new StreamedSamples(this);

    /// <summary>The later it was heard, the higher; 0 before the first time.</summary>
    internal long Turn { get; private set; }

    internal void TakeTurn() => Turn = ++turns;

    internal void Fail(string what) => fault = what;

    /// <summary>Logs once why there is silence, and who wanted to be heard.</summary>
    internal void TellFault(EngineObject who)
    {
        if (fault is null)
            return;
        Log.Warning($"The sound \"{name}\" stays silent: {fault}", who);
        fault = null;
    }

    public override string ToString() => name;
}
