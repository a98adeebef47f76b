using System.Collections.Generic;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.Sound;

/// <summary>The game's one mixer: sources feed its groups, the groups its master. Its parameters may change at any
/// time; volumes are in decibels (−80 is silence), filters in hertz.</summary>
public static class AudioMixer
{
    static readonly Dictionary<string, float> parameters = [];
    static ISoundOutput? output;

    static AudioMixer()
    {
        ProcessState.OnReset(Open);
        Open();
    }

    /// <summary>Whether there are speakers; without them nothing is decoded or mixed.</summary>
    public static bool IsHeard => output is { IsHeard: true };

    public static void PlayThrough(ISoundOutput speakers)
    {
        output = speakers;
        speakers.Play(new Mixdown().Read);
    }

    /// <summary>False when there is no such parameter.</summary>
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

    /// <summary>0 when there is no such parameter.</summary>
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
