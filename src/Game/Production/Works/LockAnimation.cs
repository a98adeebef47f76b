using Dunefall.Engine.Drawing;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Production.Works;

/// <summary>A padlock that opens and falls to the ground.</summary>
public sealed class LockAnimation : Component
{
    const float BowRiseMetres = 0.14f;
    const float SecondsToSpring = 0.2f;
    const float SecondsToFall = 0.5f;
    const float SecondsToLie = 1;
    const float SecondsToVanish = 0.25f;

    /// <summary>Position of the padlock on the ground, relative to the place where it hung, in metres.</summary>
    static readonly Vector3 landing = new(0.5f, 0, -0.9f);

    /// <summary>Rotation of the padlock on the ground, in degrees.</summary>
    static readonly Vector3 lying = new(90, 0, 40);

    public required Transform bow;
    public ParticleEffect? fx;

    public void PlayAnimation()
    {
        fx?.Play();
        var ground = transform.Parent!.Point(transform.LocalPosition with { Y = 0.1f } + landing);
        new Sequence(transform)
            .Append(bow.TweenLocalMove(new Vector3(0, BowRiseMetres, 0), SecondsToSpring).SetEase(Ease.OutBack))
            .AppendCallback(() => transform.TweenLocalRotate(lying, SecondsToFall))
            .Append(transform.TweenJump(ground, 0.5f, 1, SecondsToFall))
            .AppendInterval(SecondsToLie)
            .Append(transform.TweenScale(0, SecondsToVanish))
            .AppendCallback(() => sceneObject.SetActive(false));
    }
}
