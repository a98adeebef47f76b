using Dunefall.Engine.Drawing;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Player.Mining;

/// <summary>Lets a chest shine from the moment in which it can be opened until it is struck or broken.</summary>
public sealed class Chests_GlowEffect : Component
{
    const float SecondsToFade = 0.3f;
    const float SecondsToShrink = 0.4f;

    ExtractableResource Resource => field ??= GetInParents<ExtractableResource>()!;
    bool isStop;

    /// <summary>Ends the shine at the first strike. If false, it ends when <see cref="attachedStep"/> or the whole
    /// chest breaks.</summary>
    public bool onHit;
    public ExtractableResource_Step? attachedStep;
    public required SceneObject shine;

    /// <summary>Lets the renderers become transparent at the end, while the shine shrinks a little more
    /// slowly.</summary>
    public bool fadeRenderers;
    public List<Renderer> renderers = [];

    protected override void OnStart()
    {
        if (Resource.IsDestructed)
            sceneObject.SetActive(false);
        else if (onHit)
            Resource.onDamaged += _ => Fade();
    }

    protected override void Update()
    {
        shine.SetActive(!Resource.IsLockExtracion);
        if (Resource.IsDestructed || !onHit && attachedStep?.IsDestructed() == true)
            Fade();
    }

    void Fade()
    {
        if (isStop)
            return;
        isStop = true;
        transform.TweenScale(0, fadeRenderers ? SecondsToShrink : SecondsToFade).SetEase(Ease.InSine)
            .OnComplete(() => sceneObject.SetActive(false));
        if (!fadeRenderers)
            return;
        foreach (var renderer in renderers)
            Tweening.To(renderer, () => renderer.tint.A, value => renderer.tint = renderer.tint.WithAlpha(value),
                0, SecondsToFade);
    }
}
