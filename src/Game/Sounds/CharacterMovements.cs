using Dunefall.Engine.Animation;
using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;

namespace Dunefall.Game.Sounds;

/// <summary>Plays the sounds of the hero's body and work. It sits beside the animator, whose clips call these methods
/// by name at the right frame.</summary>
public sealed class CharacterMovements : Component
{
    const float SecondsToFade = 0.5f;

    public AudioClip[] FootstepWalkClips = [];
    public AudioClip[] FootstepRunClips = [];
    public AudioClip[] KickClips = [];
    public AudioClip[] SpecialKickClips = [];
    public AudioClip[] GetMovementClips = [];
    public AudioClip[] ClothesClips = [];
    public AudioClip[] SaveHappyClips = [];
    public AudioClip[] WheelEngineClips = [];
    public AudioClip[] WheelTireClips = [];
    public AudioClip[] WoodStickHit = [];
    public AudioClip[] GoldenAxeWhooshClips = [];
    public AudioClip[] HandSawClips = [];
    public AudioClip[] PlayPumpingClips = [];
    public AudioClip[] WateringClips = [];
    public AudioClip[] CookingClips = [];
    public AudioClip[] WeldingClips = [];
    public AudioClip[] PutOutFireClips = [];
    public AudioClip[] UpToTowerAnimClip = [];

    /// <summary>Number in the animator of the tool that swings with <see cref="GoldenAxeWhooshClips"/>. All other tools
    /// swing with <see cref="WoodStickHit"/>.</summary>
    public int goldenAxe;

    /// <summary>Shortest time in seconds between a step or kick and the rustle of clothes that follows it.</summary>
    public float minClothesDelay;

    /// <summary>Longest time in seconds between a step or kick and the rustle of clothes that follows it.</summary>
    public float maxClothesDelay = 1;
    public AudioGroup group = AudioGroup.Sfx;
    public float spatialBlend;

    readonly List<AudioSource> shortSources = [];
    readonly List<double> rustles = [];
    Animator? animator;
    AudioSource? wheelAudioSource;
    AudioSource? tireAudioSource;
    AudioSource? cookingAudioSource;
    AudioSource? weldingAudioSource;
    AudioSource? putOutFireAudioSource;
    float moveZ;
    float fireVolume;
    double fireFadesFrom;

    protected override void OnCreate()
    {
        animator = Get<Animator>();
        if (animator is null)
            return;
        foreach (Action sound in (Action[])
        [
            PlayFootstepWalk, PlayFootstepRun, PlayKick, PlaySpecialKick, PlayGetMovement, SaveHappy,
            PlayWoodHit, PlayHandSaw, PlayPumping, PlayWatering,
            PlayUpToTowerAnimClip, PlayCooking, PlayWelding, PlayPutOutFire,
            PlayMonoWheelEngine, PlayMonoWheelTire, StopMonoWheelEngine, StopMonoWheelTire,
        ])
            animator.On(sound.Method.Name, sound);
    }

    protected override void Update()
    {
        if (animator is not null)
        {
            moveZ = animator.GetFloat("move_z");
            UpdateWheelAudio();
            UpdateTireAudio();
        }
        Rustle();
        FadeFire();
    }

    public void PlayFootstepWalk()
    {
        if (moveZ > 0.1f)
            Step(FootstepWalkClips, 0.8f, 1);
    }

    public void PlayFootstepRun()
    {
        if (moveZ > 0.65f)
            Step(FootstepRunClips, 0.7f, 0.8f);
    }

    public void PlayKick()
    {
        Play(KickClips, 0.7f, 0.8f);
        RustleSoon();
    }

    public void PlaySpecialKick()
    {
        Play(SpecialKickClips, 0.7f, 0.8f);
        PlayKick();
        RustleSoon();
    }

    public void PlayGetMovement() => Play(GetMovementClips, 0.7f, 0.8f);
    public void SaveHappy() => Play(SaveHappyClips, 0.7f, 0.8f);
    public void PlayHandSaw() => Play(HandSawClips, 0.7f, 1);
    public void PlayPumping() => Play(PlayPumpingClips, 0.7f, 1);
    public void PlayWatering() => Play(WateringClips, 0.9f, 1);
    public void PlayUpToTowerAnimClip() => Play(UpToTowerAnimClip, 1, 1);

    /// <summary>Plays the swing of the tool in the hero's hand.</summary>
    public void PlayWoodHit()
    {
        bool isGolden = GoldenAxeWhooshClips.Length > 0 && animator?.GetInt("tool_id") == goldenAxe;
        Play(isGolden ? GoldenAxeWhooshClips : WoodStickHit, 0.7f, 1);
    }

    public void PlayCooking() => Hold(ref cookingAudioSource, CookingClips, GameRandom.Range(0.9f, 1));
    public void PlayWelding() => Hold(ref weldingAudioSource, WeldingClips, GameRandom.Range(0.9f, 1));

    public void PlayPutOutFire()
    {
        fireFadesFrom = 0;
        Hold(ref putOutFireAudioSource, PutOutFireClips, GameRandom.Range(0.9f, 1));
    }

    public void PlayMonoWheelEngine()
    {
        StopWork();
        Hold(ref wheelAudioSource, WheelEngineClips, moveZ, 0.8f + 0.4f * moveZ, loop: true);
    }

    public void PlayMonoWheelTire() =>
        Hold(ref tireAudioSource, WheelTireClips, moveZ, 0.8f + 0.4f * moveZ, loop: true);
    public void StopMonoWheelEngine() => wheelAudioSource?.Stop();
    public void StopMonoWheelTire() => tireAudioSource?.Stop();

    public void UpdateWheelAudio()
    {
        if (wheelAudioSource is not null)
        {
            wheelAudioSource.volume = moveZ;
            wheelAudioSource.pitch = 0.6f + 0.5f * moveZ;
        }
    }

    public void UpdateTireAudio()
    {
        if (tireAudioSource is not null)
        {
            tireAudioSource.volume = moveZ;
            tireAudioSource.pitch = 0.8f + 0.3f * moveZ;
        }
    }

    void Step(AudioClip[] clips, float quiet, float loud)
    {
        StopWork();
        Play(clips, quiet, loud);
        RustleSoon();
    }

    /// <summary>Stops the sounds of cooking and welding, because a hero who walks has left his work.</summary>
    void StopWork()
    {
        cookingAudioSource?.Stop();
        weldingAudioSource?.Stop();
    }

    void RustleSoon()
    {
        if (ClothesClips.Length > 0)
            rustles.Add(GameTime.time + GameRandom.Range(minClothesDelay, maxClothesDelay));
    }

    void Rustle()
    {
        for (int i = rustles.Count - 1; i >= 0; i--)
        {
            if (rustles[i] > GameTime.time)
                continue;
            rustles.RemoveAt(i);
            if (moveZ >= 0.51f)
                Play(ClothesClips, 0.3f, 0.4f);
            else if (moveZ > 0.1f)
                Play(ClothesClips, 0.2f, 0.3f);
        }
    }

    /// <summary>Plays a short sound. The volume is applied twice, by the source and by the call, which keeps sounds of
    /// the body in the background.</summary>
    void Play(AudioClip[] clips, float quiet, float loud)
    {
        if (clips.Length == 0)
            return;
        var source = IdleSource();
        source.volume = GameRandom.Range(quiet, loud);
        source.pitch = GameRandom.Range(0.95f, 1.05f);
        source.PlayOneShot(clips.PickOther(), source.volume);
    }

    AudioSource IdleSource()
    {
        foreach (var source in shortSources)
            if (!source.isPlaying)
                return source;
        var added = NewSource();
        shortSources.Add(added);
        return added;
    }

    void Hold(ref AudioSource? source, AudioClip[] clips, float volume, float pitch = 1, bool loop = false)
    {
        if (clips.Length == 0)
            return;
        source ??= NewSource();
        source.clip = clips.PickOther();
        source.volume = volume;
        source.pitch = pitch;
        source.loop = loop;
        source.Play();
    }

    AudioSource NewSource()
    {
        var source = new AudioSource { group = group, spatialBlend = spatialBlend };
        sceneObject.Add(source);
        return source;
    }

    /// <summary>Fades out the hiss of a fire when the hero stops stamping on it.</summary>
    void FadeFire()
    {
        if (putOutFireAudioSource is not { isPlaying: true } fire)
            return;
        if (animator?.CurrentClip() == "extinguish")
            (fireFadesFrom, fireVolume) = (GameTime.time, fire.volume);
        if (fireFadesFrom == 0)
            return;
        float left = 1 - (float)(GameTime.time - fireFadesFrom) / SecondsToFade;
        fire.volume = fireVolume * MathF.Max(0, left);
        if (left <= 0)
            fire.Stop();
    }
}
