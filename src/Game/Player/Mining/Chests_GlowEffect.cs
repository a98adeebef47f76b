using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Player.Mining;

/// <summary>Lets a chest shine from the moment in which it can be opened until it is struck or broken.</summary>
public sealed class Chests_GlowEffect : Component
{
    const float SecondsToFade = 0.3f;

    ExtractableResource Resource => field ??= GetInParents<ExtractableResource>()!;
    bool isStop;

    /// <summary>Ends the shine at the first strike. If false, it ends when `attachedStep` or the whole chest
    /// breaks.</summary>
    public bool onHit;
    public ExtractableResource_Step? attachedStep;
    public required SceneObject shine;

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
        transform.TweenScale(0, SecondsToFade).SetEase(Ease.InSine).OnComplete(() => sceneObject.SetActive(false));
    }
}
