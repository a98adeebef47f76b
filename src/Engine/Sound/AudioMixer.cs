using Dunefall.Engine.Running;

namespace Dunefall.Engine.Sound;

/// <summary>The game's mixer. Sources play into groups, and all groups into the master. Parameters can change at any
/// time: volumes are in decibels (−80 is silence), filters in hertz.</summary>
public static class AudioMixer
{
    static readonly Dictionary<string, float> parameters = [];
    static ISoundOutput? output;

    static AudioMixer()
    {
        ProcessState.OnReset(Open);
        Open();
    }

    /// <summary>True if there are speakers. Without them nothing is decoded or mixed.</summary>
    public static bool IsHeard => output is { IsHeard: true };

    public static void PlayThrough(ISoundOutput speakers)
    {
        output = speakers;
        speakers.Play(new Mixdown().Read);
    }

    /// <summary>Returns false if there is no such parameter.</summary>
    public static bool Set(string parameter, float value)
    {
        lock (Voices.Gate)
        {
            if (!parameters.ContainsKey(parameter))
                return false;
            parameters[parameter] = value;
            return true;
        }
    }

    /// <summary>Returns 0 if there is no such parameter.</summary>
    public static float Get(string parameter) => parameters.GetValueOrDefault(parameter);

    static void Open()
    {
        output = null;
        lock (Voices.Gate)
        {
            parameters["master volume"] = 0;
            parameters["music volume"] = 0;
            parameters["sfx volume"] = 0;
            parameters["ui volume"] = 0;
            parameters["ambient volume"] = 0;
            parameters["sfx lowpass"] = 22000;
            parameters["MusicLowpass"] = 22000;
            parameters["MusicHighPass"] = 10;
        }
    }
}
