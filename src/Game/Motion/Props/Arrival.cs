using System.Numerics;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Motion.Props;

/// <summary>Lets a thing come from somewhere near to where the scene has put it: a plank out of the ground, a tool onto
/// its nail.</summary>
public sealed class Arrival : Component
{
    (Vector3 position, Quaternion rotation)? home;
    Tween? motion;

    /// <summary>Where it comes from, seen from its place, and how it is turned there.</summary>
    public Vector3 fromPosition;
    public Vector3 fromEuler;
    public float seconds = 0.25f;
    public Ease ease = Ease.OutBack;

    public void Play()
    {
        var (position, rotation) = home ??= (transform.LocalPosition, transform.LocalRotation);
        motion?.Kill();
        motion = Tweening.Virtual(0, 1, seconds, share =>
        {
            transform.LocalPosition = position + fromPosition * (1 - share);
            transform.LocalRotation = rotation * Angles.FromEuler(fromEuler * (1 - share));
        }, this).SetEase(ease);
    }

    public void Stop() => motion?.Kill();
}
