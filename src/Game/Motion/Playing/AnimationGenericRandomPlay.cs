using Dunefall.Engine.Animation;
using Dunefall.Engine.Models;

namespace Dunefall.Game.Motion.Playing;

/// <summary>Plays one of several animations, chosen at random each time.</summary>
public sealed class AnimationGenericRandomPlay : IPlayableAnimation
{
    readonly AnimationGenericPlay play = new();
    bool playedOnce;

    public AnimationType animationType;

    /// <summary>Chooses an animation only the first time, and then always plays the same one.</summary>
    public bool selectRandomOnce;

    /// <summary>Names of the parameters or states from which one is chosen.</summary>
    public List<string> key = [];

    /// <summary>Name of the integer parameter whose value is chosen.</summary>
    public string intKey = "";

    /// <summary>Values from which one is chosen for <see cref="intKey"/>.</summary>
    public List<int> integers = [];
    public float crossFade = 0.1f;
    public List<AnimationClip> clip = [];
    public string listenTag = "";
    public int layer;

    public AnimationEventBar AnimationEvents => play.animationEvents;

    /// <summary>Name of the parameter or state that was chosen last.</summary>
    public string CurrentKey => play.key;

    public event Action? OnEndLoop
    {
        add => play.OnEndLoop += value;
        remove => play.OnEndLoop -= value;
    }

    public void Play(Animator animator)
    {
        if (!selectRandomOnce || !playedOnce)
            Choose();
        play.animationType = animationType;
        play.crossFade = crossFade;
        play.listenTag = listenTag;
        play.layer = layer;
        play.Play(animator);
        playedOnce = true;
    }

    public void Stop() => play.Stop();

    void Choose()
    {
        if (key.Count > 0)
            play.key = key[GameRandom.Range(0, key.Count)];
        if (animationType == AnimationType.AnimatorInteger)
            play.key = intKey;
        if (integers.Count > 0)
            play.integer = integers[GameRandom.Range(0, integers.Count)];
        if (clip.Count > 0)
            play.clip = clip[GameRandom.Range(0, clip.Count)];
    }
}
