using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Production.Water;

/// <summary>Moves the lever of a pump up and down while somebody works at it.</summary>
public sealed class WaterPumpAnimation : Component
{
    const float SecondsDown = 0.5f;
    const float SecondsUp = 0.7f;

    Tween? stroke;

    public required Transform lever;

    /// <summary>Rotation of the lever when it is pressed down, in degrees.</summary>
    public Vector3 pressed = new(32, 0, 0);

    protected override void OnCreate() => GetInParents<WaterPump>()?.SetWaterPumpAnimation(this);

    public void Play()
    {
        stroke?.Kill();
        stroke = new Sequence(lever).Append(lever.TweenLocalRotate(pressed, SecondsDown).SetEase(Ease.InOutSine))
            .Append(lever.TweenLocalRotate(Vector3.Zero, SecondsUp).SetEase(Ease.InOutSine)).SetLoops(-1);
    }

    public void Stop()
    {
        stroke?.Kill();
        lever.TweenLocalRotate(Vector3.Zero, SecondsUp);
    }
}
