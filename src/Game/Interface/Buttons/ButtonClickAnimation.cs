using Dunefall.Engine.Interface;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Interface.Buttons;

/// <summary>Lets the button on the same object jump when it is pressed. Meant for buttons without a face that moves
/// down.</summary>
public sealed class ButtonClickAnimation : Component
{
    protected override void OnCreate() => Get<Button>()!.onClick += AddAnimationAction;

    public void AddAnimationAction()
    {
        Tweening.KillOf(transform);
        transform.LocalScale = Vector3.One;
        transform.TweenPunchScale(new Vector3(0.1f), 0.4f, vibrato: 3).SetUnscaled();
    }
}
