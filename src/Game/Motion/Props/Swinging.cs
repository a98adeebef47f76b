using System.Numerics;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Motion.Props;

/// <summary>Swings a thing for as long as it is on: slowly back, fast forth, like a hammer.</summary>
public sealed class Swinging : Component
{
    Tween? motion;

    /// <summary>How it is turned at both ends.</summary>
    public Vector3 back;
    public Vector3 forth;

    /// <summary>For one stroke, and before the first.</summary>
    public float seconds = 0.5f;
    public float delay;

    protected override void OnEnable() =>
        motion = Tweening.Virtual(0, 1, seconds, Turn, this).SetEase(Ease.Linear).SetDelay(delay).SetLoops(-1);

    protected override void OnDisable() => motion?.Kill();

    void Turn(float share)
    {
        const float liftingTime = 0.7f;
        float way = share < liftingTime
            ? 1 - Easing.Apply(Ease.InOutSine, share / liftingTime)
            : Easing.Apply(Ease.InCubic, (share - liftingTime) / (1 - liftingTime));
        transform.LocalEulerAngles = Vector3.Lerp(back, forth, way);
    }
}
