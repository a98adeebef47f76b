using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Slides a part of the interface between two places.</summary>
public sealed class UITwoPointsState : Component
{
    public enum StartPoint
    {
        PointA = 0,
        PointB = 1,
    }

    const float SecondsToSlide = 0.25f;

    public required Vector3 pointA;
    public required Vector3 pointB;
    public StartPoint startPoint;

    protected override void OnCreate() => transform.LocalPosition = startPoint == StartPoint.PointA ? pointA : pointB;

    public void ToPointA() => Slide(pointA);
    public void ToPointB() => Slide(pointB);

    void Slide(Vector3 to)
    {
        Tweening.KillOf(transform);
        transform.TweenLocalMove(to, SecondsToSlide).SetEase(Ease.OutSine).SetUnscaled();
    }
}
