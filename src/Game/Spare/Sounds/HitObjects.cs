using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Collections;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Spare.Sounds;

/// <summary>Plays the blows on an object that breaks in stages. The fewer stages are left, the deeper they
/// sound.</summary>
public sealed class HitObjects : Component
{
    /// <summary>Blows while two or more stages are left. Also used if one of the other two lists is empty.</summary>
    public AudioClip[] type1Sounds = [];

    /// <summary>Blows while one stage is left.</summary>
    public AudioClip[] type2Sounds = [];

    /// <summary>Blows when no stage is left.</summary>
    public AudioClip[] type3Sounds = [];
    public AudioGroup mixerGroup = AudioGroup.Sfx;

    readonly List<AudioSource> activeAudioSources = [];
    readonly List<AudioClip> candidates = [];
    AudioClip[] impactSounds = [];
    SceneObject? steps;
    int previousActiveChildCount = -1;

    protected override void OnStart()
    {
        foreach (var child in transform.Children)
            if (child.sceneObject.name == "Steps")
                steps = child.sceneObject;
        if (steps is null)
            Log.Warning("Steps object not found! The sounds can't follow how far the thing is broken.", this);
        CheckType(true);
    }

    /// <summary>Plays a random sound that isn't being played at the moment.</summary>
    public void PlayBreakSound()
    {
        CheckType(false);
        if (impactSounds.Length == 0)
        {
            Log.Warning("No impact sounds assigned. The blow stays silent.", this);
            return;
        }
        candidates.Clear();
        candidates.AddRange(impactSounds);
        activeAudioSources.RemoveAll(static source => source.IsDestroyed);
        foreach (var source in activeAudioSources)
            candidates.Remove(source.clip!);
        if (candidates.PickRandom() is { } clip)
            activeAudioSources.Add(
                PassingSound.Play(clip, transform.Position, spatialBlend: 0, group: mixerGroup, name: "BreakSound"));
        else
            Log.Warning("All impact sounds have recently been played. This blow stays silent.", this);
    }

    /// <summary>Chooses the sounds again if the number of stages has changed.</summary>
    public void CheckType(bool forceUpdate)
    {
        if (steps == null)
        {
            Log.Warning("Steps object is not assigned. The sounds stay as they are.", this);
            return;
        }
        int count = 0;
        foreach (var stage in steps!.transform.Children)
            if (stage.sceneObject.ActiveSelf)
                count++;
        if (count == previousActiveChildCount && !forceUpdate)
            return;
        previousActiveChildCount = count;
        impactSounds = count switch
        {
            0 when type3Sounds.Length > 0 => type3Sounds,
            1 when type2Sounds.Length > 0 => type2Sounds,
            _ => type1Sounds,
        };
    }
}
