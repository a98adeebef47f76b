using Dunefall.Engine.Interface;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Shakes a button that can't do what it was pressed for.</summary>
public sealed class Refusal : Component
{
    const float ShakeSeconds = 0.4f;
    const float ShakeWidth = 16;
    const float ShakeCount = 3;
    const float JumpSeconds = 0.3f;

    protected override void OnCreate() => Get<Button>()!.onRefused += Show;

    public void Show()
    {
        if (AudioClips.FindAll("refuse").PickOther() is { } sound)
            PassingSound.Play(sound, default, spatialBlend: 0, group: AudioGroup.Ui);
        var face = Get<Button>()!.face!;
        Tweening.KillOf(this);
        Tweening.Virtual(0, 1, ShakeSeconds, Shake, this).SetEase(Ease.Linear).SetUnscaled();

        void Shake(float passed) =>
            face.anchoredPosition =
                face.anchoredPosition
                    with
                { X = ShakeWidth * (1 - passed) * MathF.Sin(passed * ShakeCount * MathF.Tau) };
    }

    /// <summary>Lets the reason for a refusal jump, such as the counter of what is lacking or full.</summary>
    public static void Nod(Transform reason)
    {
        Tweening.KillOf(reason);
        reason.LocalScale = Vector3.One;
        reason.Bounce(1.25f, 1, JumpSeconds, Ease.OutQuad, Ease.InQuad).SetUnscaled();
    }
}
