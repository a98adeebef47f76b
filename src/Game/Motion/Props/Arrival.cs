using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Motion.Props;

/// <summary>Moves an object to its place from somewhere nearby, such as a plank out of the ground or a tool onto its
/// nail.</summary>
public sealed class Arrival : Component
{
    (Vector3 position, Quaternion rotation)? home;
    Tween? motion;

    /// <summary>Start of the movement, relative to the object's place.</summary>
    public Vector3 fromPosition;

    /// <summary>Rotation at the start in degrees, relative to the rotation at the end.</summary>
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
