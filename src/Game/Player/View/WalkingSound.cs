using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Motion.Movement;

namespace Dunefall.Game.Player.View;

/// <summary>Plays the sound of steps at regular times, for a figure whose animations don't trigger it. The code that
/// moves the figure has to call <see cref="UpdateLoopSound"/> every frame.</summary>
public sealed class WalkingSound : Component
{
    MovementEngine MovementModule =>
        field ??= DiNodeExternal.Get<PlayerRoot>()!.GetInChildren<MovementEngine>(includeInactive: true)!;
    float timerDelayLoop;
    int clipNum;

    public required AudioSource source;
    public required AudioClip[] clipsWalking;
    public AudioClip[] clipsSwimming = [];

    /// <summary>Makes the steps follow each other faster at full speed.</summary>
    public bool isCalculateMoveDirection = true;

    /// <summary>Square of the speed (in metres per second) above which steps are heard.</summary>
    public float maxMagnitudeVelocity = 0.15f;

    /// <summary>Seconds between two steps. All <see cref="DelayLoopValues"/> are subtracted from it.</summary>
    public float delayLoop;
    public Dictionary<string, float> DelayLoopValues = [];

    protected override void OnCreate()
    {
        timerDelayLoop = delayLoop;
        SetClip(clipsWalking[0]);
    }

    public void SetClip(AudioClip clip) => source.clip = clip;

    public void Stop() => source.Stop();

    public void UpdateLoopSound(bool isSwimming)
    {
        if (MovementModule.MoveDirection.LengthSquared() < 1e-10f)
        {
            Stop();
            return;
        }
        if (MovementModule.GetDesiredVelocity().LengthSquared() <= maxMagnitudeVelocity)
            return;
        timerDelayLoop += GameTime.deltaTime;
        if (timerDelayLoop < Pause() || source.isPlaying)
            return;
        var clips = isSwimming ? clipsSwimming : clipsWalking;
        SetClip(clips[clipNum % clips.Length]);
        source.Play();
        timerDelayLoop = 0;
        clipNum = (clipNum + 1) % clips.Length;
    }

    float Pause()
    {
        float pause = delayLoop;
        if (isCalculateMoveDirection)
            pause -= Math.Clamp(MovementModule.MoveDirection.Length(), -delayLoop, delayLoop);
        foreach (float less in DelayLoopValues.Values)
            pause -= less;
        return MathF.Max(0, pause);
    }
}
