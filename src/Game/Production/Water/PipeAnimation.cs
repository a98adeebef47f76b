using System.Linq;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Production.Water;

/// <summary>Shows drops that run along a pipe, one after the other.</summary>
public sealed class PipeAnimation : Component
{
    const float PulseSize = 1.3f;
    const float PulseSeconds = 0.5f;

    readonly List<Tween> running = [];
    Vector3[] points = [];
    Vector3 size;

    /// <summary>Seconds that a drop needs for each metre.</summary>
    public float speed = 1;

    /// <summary>Seconds between two drops.</summary>
    public float delay = 2;
    public required Transform[] moveObj;
    public required Transform pointsParent;

    public bool IsActive { get; private set; }

    protected override void OnCreate()
    {
        size = moveObj[0].LocalScale;
        points = [.. pointsParent.sceneObject.transform.Children.ToArray().Select(static point => point.Position)];
        Stop();
    }

    public void Play()
    {
        Stop();
        IsActive = true;
        for (int i = 0; i < moveObj.Length; i++)
            running.Add(Run(moveObj[i]).SetDelay(delay * i));
    }

    public void Stop()
    {
        IsActive = false;
        foreach (var one in running)
            one.Kill();
        running.Clear();
        foreach (var drop in moveObj)
        {
            drop.sceneObject.SetActive(false);
            drop.Position = points[0];
            drop.LocalScale = size;
        }
    }

    Tween Run(Transform drop)
    {
        var sequence = new Sequence(drop);
        sequence.AppendCallback(() =>
        {
            drop.sceneObject.SetActive(true);
            drop.Position = points[0];
        });
        sequence.Append(drop.TweenScale(size * PulseSize, PulseSeconds).SetEase(Ease.Linear)
            .SetLoops(2, LoopMode.Yoyo));
        for (int i = 1; i < points.Length; i++)
            sequence.Append(drop.TweenMove(points[i], Vector3.Distance(points[i - 1], points[i]) * speed)
                .SetEase(Ease.Linear));
        return sequence.SetLoops(-1);
    }
}
