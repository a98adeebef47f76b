using System;
using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>A button that can't do what it is pressed for shakes its head, right where the finger is.</summary>
public sealed class Refusal : Component
{
    const float SecondsToShake = 0.4f;
    const float Width = 16;
    const float Turns = 3;
    const float SecondsToNod = 0.3f;

    protected override void OnCreate() => Get<Button>()!.onRefused += Show;

    public void Show()
    {
        if (AudioClips.FindAll("refuse").PickOther() is { } sound)
            PassingSound.Play(sound, default, spatialBlend: 0, group: AudioGroup.Ui);
        var face = Get<Button>()!.face!;
        Tweening.KillOf(this);
        Tweening.Virtual(0, 1, SecondsToShake, Shake, this).SetEase(Ease.Linear).SetUnscaled();

        void Shake(float passed) =>
            face.anchoredPosition =
                face.anchoredPosition with { X = Width * (1 - passed) * MathF.Sin(passed * Turns * MathF.Tau) };
    }

    /// <summary>Draws the eye to what is lacking, or full.</summary>
    public static void Nod(Transform reason)
    {
        Tweening.KillOf(reason);
        reason.LocalScale = Vector3.One;
        reason.Bounce(1.25f, 1, SecondsToNod, Ease.OutQuad, Ease.InQuad).SetUnscaled();
    }
}
