using Dunefall.Engine.Animation;
using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;

namespace Dunefall.Game.Sounds;

/// <summary>Plays the sounds of the golden chest, which rattles until it is opened. The chest's animation clips call
/// these methods by name.</summary>
public sealed class GoldenChestAnimations : Component
{
    public AudioClip? chestOpen;
    public AudioClip[] chestIdle = [];

    /// <summary>The source that plays the sounds. If it isn't set, the object's own source is used.</summary>
    public AudioSource? audioSource;

    SceneCamera worldCamera = null!;

    protected override void OnCreate()
    {
        Get<Animator>()?.On(nameof(PlayGoldenChestOpen), PlayGoldenChestOpen);
        Get<Animator>()?.On(nameof(PlayGoldenChestIdle), PlayGoldenChestIdle);
    }

    protected override void OnStart()
    {
        worldCamera = new SceneCamera("World Camera", this);
        audioSource ??= Get<AudioSource>();
        if (audioSource is null)
            Log.Error("The golden chest has no audio source, so it opens in silence", this);
    }

    public void PlayGoldenChestOpen()
    {
        if (chestOpen is null || audioSource is null)
            return;
        audioSource.clip = chestOpen;
        audioSource.Play();
    }

    public void PlayGoldenChestIdle()
    {
        if (chestIdle.Length > 0 && audioSource is not null && IsInCameraView())
            audioSource.PlayOneShot(chestIdle.PickOther());
    }

    public bool IsInCameraView() => worldCamera.IsSeeing();
}
