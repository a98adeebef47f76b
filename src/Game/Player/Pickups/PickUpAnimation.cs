using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Geometry;

namespace Dunefall.Game.Player.Pickups;

/// <summary>The last flight of a pickup: it follows its collector, who may be running, and shrinks to nothing on the
/// way.</summary>
public sealed record PickUpAnimation
{
    public float duration { get; init; } = 0.45f;

    /// <summary>Seconds at the end of the flight in which the pickup shrinks.</summary>
    public float scaleDuration { get; init; } = 0.25f;
    public Vector3 offset { get; init; } = new(0, 0.5f, 0);
    public Curve curve { get; init; } = new(new CurveKey(0, 0), new CurveKey(1, 1));

    public void Play(Transform moving, Transform target, Action onComplete)
    {
        var shrinking = moving.TweenScale(0, scaleDuration).SetDelay(duration - scaleDuration).SetEase(Ease.InOutSine);
        moving.MoveToTransform(target, offset, duration, jumpHeight: 0).SetEase(curve).OnComplete(() =>
        {
            shrinking.Kill();
            onComplete();
        });
    }
}
