using Dunefall.Engine.Running;

namespace Dunefall.Engine.Sound;

/// <summary>Lets only one jingle be heard at a time: the longest. The others fade out or, if they can wait, begin when
/// it is over. Of equal ones only one is heard.</summary>
public static class Jingles
{
    /// <summary>Seconds that a jingle waits at most. After that, nobody would remember what it was for.</summary>
    const float MaxWaitSeconds = 4;

    static readonly List<string> patientNames = [];

    static Jingles() => ProcessState.OnReset(patientNames.Clear);

    /// <summary>Lets the jingle with this name wait until another one is over.</summary>
    public static void LetWait(string name) => patientNames.Add(name);

    /// <summary>Called once a frame, before the mixer is told what has begun.</summary>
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
    static bool CanWait(Voice voice) =>
        !voice.HasBegun && voice.Age < MaxWaitSeconds && patientNames.Contains(voice.clip.name);
}
