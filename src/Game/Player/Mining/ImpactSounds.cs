using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;

namespace Dunefall.Game.Player.Mining;

/// <summary>Plays the sounds of hits on a resource, which change with the number of pieces left. All resources share
/// one pause between two sounds, and no clip plays twice in a row.</summary>
public sealed class ImpactSounds : Component
{
    const float CooldownSeconds = 0.1f;
    const float LowestPitch = 0.92f;
    const float HighestPitch = 1.08f;

    static double lastImpactTime = double.NegativeInfinity;
    static AudioClip? lastImpactClip;

    static ImpactSounds() =>
        ProcessState.OnReset(() => (lastImpactTime, lastImpactClip) = (double.NegativeInfinity, null));

    readonly List<SceneObject> liveSounds = [];
    ExtractableResource Resource => field ??= Get<ExtractableResource>()!;
    AudioClip[] selectedSounds = [];
    AudioClip[] currentSounds = [];
    int activeSteps = -1;

    /// <summary>Clips for ordinary hits. There have to be at least two, because no clip plays twice in a row.</summary>
    public required AudioClip[] impactSounds;

    /// <summary>Clips for hits while two pieces are left.</summary>
    public AudioClip[] step2Sounds = [];

    /// <summary>Clips for hits while one piece is left.</summary>
    public AudioClip[] step3Sounds = [];

    /// <summary>Clips for hits with the super pickaxe.</summary>
    public AudioClip[] rvImpactSounds = [];
    public AudioGroup mixerGroup = AudioGroup.Sfx;
    public float maxAudioSources = 5;

    protected override void OnCreate()
    {
        Resource.onDamaged += _ => PlayImpactSound();
        Resource.onRefused += PlayImpactSound;
    }

    protected override void OnStart() => ChooseSounds();

    /// <summary>Switches between the clips for the super pickaxe and those for other tools.</summary>
    public void SetRvSounds(bool state) =>
        currentSounds = state && rvImpactSounds.Length > 0 ? rvImpactSounds : selectedSounds;

    void PlayImpactSound()
    {
        ChooseSounds();
        if (GameTime.time - lastImpactTime < CooldownSeconds)
        {
            Log.Message("Impact sound is cooling down. Wait before playing again.", this);
            return;
        }
        if (currentSounds.Length == 0)
        {
            Log.Warning("No impact sounds assigned. The blow stays silent.", this);
            return;
        }
        if (PickClip() is not { } clip)
        {
            Log.Warning("All impact sounds have been played. Resetting last played sound.", this);
            lastImpactClip = null;
            return;
        }
        lastImpactClip = clip;
        lastImpactTime = GameTime.time;
        Play(clip);
    }

    /// <summary>Chooses new clips whenever a piece has broken.</summary>
    void ChooseSounds()
    {
        int count = 0;
        foreach (var child in Resource.stepsParent.Children)
            if (child.sceneObject.IsActive)
                count++;
        if (count == activeSteps)
            return;
        activeSteps = count;
        var special = count switch
        {
            < 2 => step3Sounds,
            2 => step2Sounds,
            _ => impactSounds,
        };
        currentSounds = selectedSounds = special.Length > 0 ? special : impactSounds;
    }

    /// <summary>Returns a clip other than the last one, or null if there is no other.</summary>
    AudioClip? PickClip() => currentSounds is [var only] && only == lastImpactClip ? null : currentSounds.PickOther();

    void Play(AudioClip clip)
    {
        var source =
            new AudioSource { clip = clip, group = mixerGroup, pitch = GameRandom.Range(LowestPitch, HighestPitch) };
        var sound = new SceneObject("ImpactSound", at: transform.Position) { source };
        SceneManager.Active.Add(sound);
        source.Play();
        sound.Destroy(clip.Length / source.pitch);
        liveSounds.RemoveAll(static one => one.IsDestroyed);
        liveSounds.Add(sound);
        if (liveSounds.Count > maxAudioSources)
            liveSounds[0].Destroy();
    }
}
