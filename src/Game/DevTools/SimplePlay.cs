using Dunefall.Engine.Animation;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.DevTools;

/// <summary>Plays an animation together with its sound and its effect.</summary>
public sealed class SimplePlay : Component
{
    const float SecondsToBegin = 0.3f;

    /// <summary>Name of the animation in the figure's animator.</summary>
    public required string clip;
    public AudioClip? sound;
    public SceneObject? effect;

    protected override void OnStart() => this.DelayCall(SecondsToBegin, Play);

    public void Play()
    {
        Get<Animator>()!.CrossFade(clip, 0.15f);
        if (sound is not null)
            PassingSound.Play(sound, transform.Position);
        effect?.SetActive(false);
        effect?.SetActive(true);
    }
}
