using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Lets something grow a little and shrink again, to draw attention to what can be taken.</summary>
public sealed class Breathing : Component
{
    Tween? breath;

    public float size = 1.03f;
    public float seconds = 1.2f;

    /// <summary>The object that grows and shrinks, if it isn't this one.</summary>
    public Transform? target;

    Transform Body => target ?? transform;

    protected override void OnEnable() =>
        breath = Body.TweenScale(size, seconds / 2).SetEase(Ease.InOutSine).SetLoops(-1, LoopMode.Yoyo).SetUnscaled();

    protected override void OnDisable()
    {
        breath?.Kill();
        Body.LocalScale = Vector3.One;
    }
}
