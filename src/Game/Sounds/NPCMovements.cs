using Dunefall.Engine.Animation;
using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;

namespace Dunefall.Game.Sounds;

/// <summary>Plays the sounds of a villager's steps, work and needs while the player sees the villager. It sits beside
/// the animator, whose clips call these methods by name.</summary>
public sealed class NPCMovements : Listed<NPCMovements>
{
    const float SecondsBetweenSteps = 0.1f;

    /// <summary>Number of villagers whose steps are heard in a crowd. They are those closest to the player.</summary>
    const int MostWalkers = 3;

    public AudioClip[] footstepClips = [];
    public AudioClip[] wrenchWorkClips = [];
    public AudioClip[] hammerWorkClips = [];
    public AudioClip[] broomWorkClips = [];
    public AudioClip[] sawWorkClips = [];
    public AudioClip[] pumpWorkClips = [];
    public AudioClip[] cookingClips = [];
    public AudioClip[] sharpingClips = [];
    public AudioClip[] drinkClips = [];
    public AudioClip[] eatClips = [];
    public AudioClip[] sleepClips = [];
    public AudioClip[] dustClips = [];
    public AudioClip[] talkClips = [];
    public AudioClip[] whistleClips = [];

    Animator? animator;
    AudioSource? audioSource;
    SceneCamera worldCamera = null!;
    double lastFootstepTime = double.NegativeInfinity;
    double sleepsUntil;
    float moveZ;

    protected override void OnCreate()
    {
        animator = Get<Animator>();
        if (animator is null)
            return;
        foreach (Action sound in (Action[])
        [
            PlayFootstepWalk, PlayFootstepRun, PlayDrink, PlayCooking, PlayEat,
            PlaySharping, PlaySleep, PlayDust, PlayTalk, PlayWhistle, PlayWork,
        ])
            animator.On(sound.Method.Name, sound);
    }

    protected override void OnStart()
    {
        audioSource = Get<AudioSource>();
        worldCamera = new SceneCamera("World Camera", this);
    }

    protected override void Update() => moveZ = animator?.GetFloat("move_z") ?? 0;

    public void PlayFootstepWalk()
    {
        if (moveZ is > 0.1f and < 0.5f)
            Step();
    }

    public void PlayFootstepRun()
    {
        if (moveZ > 0.51f)
            Step();
    }

    public void PlayDrink() => Play(drinkClips);
    public void PlayCooking() => Play(cookingClips);
    public void PlayEat() => Play(eatClips);
    public void PlaySharping() => Play(sharpingClips);

    /// <summary>Plays the sound of a villager who has been dug out and pats the sand off his clothes.</summary>
    public void PlayDust() => Play(dustClips);

    /// <summary>Plays the voice of a villager who chats with a neighbour.</summary>
    public void PlayTalk() => Play(talkClips);

    public void PlayWhistle() => Play(whistleClips);

    /// <summary>Plays a snore, unless the one before it is still being heard.</summary>
    public void PlaySleep()
    {
        if (sleepsUntil <= GameTime.time && Play(sleepClips) is { } clip)
            sleepsUntil = GameTime.time + clip.Length;
    }

    public void PlayWork() => Play(animator?.CurrentClip() switch
    {
        "work" => hammerWorkClips,
        "sweep" => broomWorkClips,
        "repair" => wrenchWorkClips,
        "saw" => sawWorkClips,
        "pump" => pumpWorkClips,
        _ => [],
    });

    void Step()
    {
        if (GameTime.time - lastFootstepTime <= SecondsBetweenSteps || !CanBeHeard(footstepClips) || !IsNear())
            return;
        lastFootstepTime = GameTime.time;
        audioSource!.Stop();
        audioSource.PlayOneShot(footstepClips.PickOther());
    }

    bool IsNear()
    {
        if (AudioListener.Position is not { } ear)
            return true;
        float distance = Vector3.DistanceSquared(ear, transform.Position);
        int nearer = 0;
        foreach (var other in All)
            if (other.moveZ > 0.1f && Vector3.DistanceSquared(ear, other.transform.Position) < distance)
                nearer++;
        return nearer < MostWalkers;
    }

    AudioClip? Play(AudioClip[] clips)
    {
        if (!CanBeHeard(clips))
            return null;
        var clip = clips.PickOther();
        audioSource!.PlayOneShot(clip);
        return clip;
    }

    bool CanBeHeard(AudioClip[] clips) => clips.Length > 0 && audioSource != null && worldCamera.IsSeeing();
}
