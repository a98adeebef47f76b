using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Crafting;

/// <summary>A hammer on the screen that works by itself while it is visible.</summary>
public sealed class HammerAnimation : Component
{
    Tween? sequenceHammer;

    protected override void OnEnable() => PlayHammerAnimation();
    protected override void OnDisable() => sequenceHammer?.Kill();

    /// <summary>Repeats one blow: the hammer rises, strikes, springs back a little and returns to its first
    /// position.</summary>
    void PlayHammerAnimation() => sequenceHammer = new Sequence(transform)
        .Append(TurnTo(15, 0.25f)).Append(TurnTo(-60, 0.15f)).Append(TurnTo(-55, 0.1f)).Append(TurnTo(-60, 0.1f))
        .AppendInterval(0.2f).Append(TurnTo(0, 0.2f))
        .SetLoops(-1);

    Tween TurnTo(float degrees, float seconds) =>
        transform.TweenLocalRotate(new Vector3(0, 0, degrees), seconds).SetEase(Ease.Linear);
}
