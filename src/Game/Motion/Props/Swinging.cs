using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Motion.Props;

/// <summary>Swings an object while it is active, slowly back and quickly forth, like a hammer.</summary>
public sealed class Swinging : Component
{
    Tween? motion;

    /// <summary>Rotation in degrees at the end of the backward swing.</summary>
    public Vector3 back;

    /// <summary>Rotation in degrees at the end of the forward swing.</summary>
    public Vector3 forth;

    /// <summary>Seconds for one stroke, back and forth.</summary>
    public float seconds = 0.5f;

    /// <summary>Seconds before the first stroke.</summary>
    public float delay;

    protected override void OnEnable() =>
        motion = Tweening.Virtual(0, 1, seconds, Turn, this).SetEase(Ease.Linear).SetDelay(delay).SetLoops(-1);

    protected override void OnDisable() => motion?.Kill();

    void Turn(float share)
    {
        const float liftingTime = 0.7f;
        float forthShare = share < liftingTime
            ? 1 - Easing.Apply(Ease.InOutSine, share / liftingTime)
            : Easing.Apply(Ease.InCubic, (share - liftingTime) / (1 - liftingTime));
        transform.LocalEulerAngles = Vector3.Lerp(back, forth, forthShare);
    }
}
