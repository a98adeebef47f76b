using System.Collections.Generic;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.Sound;

/// <summary>Only one jingle is heard at a time, the longest. The others of that moment give way, though some can wait
/// until it is over; of equal ones one is enough.</summary>
public static class Jingles
{
    /// <summary>After so many seconds nobody remembers what it was for.</summary>
    const float LongestWait = 4;

    static readonly List<string> patient = [];

    static Jingles() => ProcessState.OnReset(patient.Clear);

    public static void LetWait(string name) => patient.Add(name);

    /// <summary>Once a frame, before the mixer learns what has begun.</summary>
    internal static void Arrange(List<Voice> all)
    {
        Voice? heard = null;
        foreach (var voice in all)
            if (voice.IsJingleNow && (heard is null || Weight(voice) > Weight(heard)))
                heard = voice;
        if (heard is null)
            return;
        foreach (var voice in all)
            if (voice != heard && voice.IsJingleNow)
                if (CanWait(voice) && voice.clip != heard.clip)
                    voice.Wait();
                else
                    voice.GiveWay();
    }

    static float Weight(Voice voice) => CanWait(voice) ? 0 : voice.clip.Length;
    static bool CanWait(Voice voice) => !voice.HasBegun && voice.Age < LongestWait && patient.Contains(voice.clip.name);
}
