using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Production.Works;

/// <summary>A padlock that springs open and falls off.</summary>
public sealed class LockAnimation : Component
{
    const float Spring = 0.14f;
    const float SecondsToSpring = 0.2f;
    const float SecondsToFall = 0.5f;
    const float SecondsToLie = 1;
    const float SecondsToVanish = 0.25f;

    /// <summary>How it lies on the ground before the door, seen from it.</summary>
    static readonly Vector3 landing = new(0.5f, 0, -0.9f);
    static readonly Vector3 lying = new(90, 0, 40);

    public required Transform bow;
    public ParticleEffect? fx;

    public void PlayAnimation()
    {
        fx?.Play();
        var ground = transform.Parent!.Point(transform.LocalPosition with { Y = 0.1f } + landing);
        new Sequence(transform)
            .Append(bow.TweenLocalMove(new Vector3(0, Spring, 0), SecondsToSpring).SetEase(Ease.OutBack))
            .AppendCallback(() => transform.TweenLocalRotate(lying, SecondsToFall))
            .Append(transform.TweenJump(ground, 0.5f, 1, SecondsToFall))
            .AppendInterval(SecondsToLie)
            .Append(transform.TweenScale(0, SecondsToVanish))
            .AppendCallback(() => sceneObject.SetActive(false));
    }
}
