using System.IO;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.Sound;

/// <summary>A sound file. Its length is known at once, but it is decoded only if there are speakers. A missing or
/// broken file is silent, and the log says so as soon as something in the scene names it.</summary>
public sealed class AudioClip
{
    const float MaxSecondsInMemory = 10;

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
            bool isMissing = error is FileNotFoundException or DirectoryNotFoundException;
            Log.Warning($"The sound \"{name}\" stays silent: {(isMissing ? "its file is missing" : error.Message)}");
        }
        if (Length <= MaxSecondsInMemory)
            inMemory = new DecodedSamples(this);
    }

    public string name { get; }

    /// <summary>Length in seconds at pitch 1.</summary>
    public float Length => (float)File.Frames / SoundFile.SampleRate;

    internal string Path { get; }
    internal SoundFile File { get; }

    /// <summary>Jingles and fanfares turn the music down while they play.</summary>
    internal bool IsJingle =>
        name.StartsWith("jingle_", StringComparison.Ordinal) || name.StartsWith("fanfare_", StringComparison.Ordinal);

    /// <summary>Long clips are decoded while they play, anew each time.</summary>
    internal bool IsStreamed => inMemory is null;
    internal ClipSamples Samples => inMemory as ClipSamples ?? new StreamedSamples(this);

    /// <summary>Grows with each playing of any clip, so the clip that was heard last has the highest
    /// number; 0 if it was never heard.</summary>
    internal long LastTurn { get; private set; }

    internal void TakeTurn() => LastTurn = ++turns;

    internal void Fail(string what) => fault = what;

    /// <summary>Logs once why the clip can't be decoded, and which object wanted to play it.</summary>
    internal void TellFault(EngineObject who)
    {
        if (fault is null)
            return;
        Log.Warning($"The sound \"{name}\" stays silent: {fault}", who);
        fault = null;
    }

    public override string ToString() => name;
}
