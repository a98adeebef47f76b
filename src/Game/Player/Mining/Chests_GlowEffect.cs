using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Player.Mining;

/// <summary>Shines on a chest from the moment in which it can be opened until it is struck or broken.</summary>
public sealed class Chests_GlowEffect : Component
{
    const float SecondsToFade = 0.3f;

    ExtractableResource resource = null!;
    bool isStop;

    /// <summary>The first strike is enough; otherwise the end of that piece, or of the whole.</summary>
    public bool onHit;
    public ExtractableResource_Step? attachedStep;
    public required SceneObject shine;

    protected override void OnCreate() => resource = GetInParents<ExtractableResource>()!;

    protected override void OnStart()
    {
        if (resource.IsDestructed)
            sceneObject.SetActive(false);
        else if (onHit)
            resource.onDamaged += _ => Fade();
    }

    protected override void Update()
    {
        shine.SetActive(!resource.IsLockExtracion);
        if (resource.IsDestructed || !onHit && attachedStep?.IsDestructed() == true)
            Fade();
    }

    void Fade()
    {
        if (isStop)
            return;
        isStop = true;
        transform.TweenScale(0, SecondsToFade).SetEase(Ease.InSine).OnComplete(() => sceneObject.SetActive(false));
    }
}
