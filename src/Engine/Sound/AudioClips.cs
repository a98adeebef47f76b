using System.IO;
using Dunefall.Engine.Assets;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.Sound;

/// <summary>Finds the sounds of the asset folder by name.</summary>
public static class AudioClips
{
    static readonly Dictionary<string, AudioClip> found = [];
    static readonly Dictionary<string, AudioClip[]> variations = [];

    static AudioClips() => ProcessState.OnReset(() =>
    {
        found.Clear();
        variations.Clear();
    });

    /// <summary>Returns the clip from the file "sounds/NAME.ogg".</summary>
    public static AudioClip Find(string name)
    {
        if (found.TryGetValue(name, out var clip))
            return clip;
        found[name] = clip = new AudioClip(name, PathOf(name));
        if (AudioMixer.IsHeard && !clip.IsStreamed)
            clip.Samples.GoOn();
        return clip;
    }

    /// <summary>Returns the variations of a sound, from the files NAME_1, NAME_2 and so on.</summary>
    public static AudioClip[] FindAll(string name)
    {
        if (variations.TryGetValue(name, out var known))
            return known;
        var clips = new List<AudioClip>();
        for (int i = 1; File.Exists(PathOf($"{name}_{i}")); i++)
            clips.Add(Find($"{name}_{i}"));
        return variations[name] = clips.Count > 0 ? [.. clips] : [Find(name)];
    }

    /// <summary>Returns a random one of several variations, but not the one that was heard
    /// last. Null if there are none.</summary>
    public static AudioClip? PickOther(this IReadOnlyList<AudioClip> variations)
    {
        AudioClip? last = null;
        for (int i = 0; i < variations.Count; i++)
            if (variations[i].LastTurn > (last?.LastTurn ?? 0))
                last = variations[i];
        int others = variations.Count - (last is null ? 0 : 1);
        if (others == 0)
            return last;
        int place = GameRandom.Range(0, others);
        return variations[place] == last ? variations[^1] : variations[place];
    }

    static string PathOf(string name) => AssetFolder.PathOf($"sounds/{name}.ogg");
}
