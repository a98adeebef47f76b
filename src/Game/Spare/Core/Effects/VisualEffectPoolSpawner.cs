using Dunefall.Game.Core.Effects;
using Dunefall.Game.Core.Pools;

namespace Dunefall.Game.Spare.Core.Effects;

/// <summary>Plays a pooled effect at this object's position, one at a time.</summary>
public sealed class VisualEffectPoolSpawner : Component
{
    public required Template template;

    /// <summary>Scales the effect like this object, instead of as its template says.</summary>
    public bool setScale;

    VisualEffectPoolObject? visualEffect;
    Vector3? templateScale;

    protected override void OnDisable() => visualEffect?.Recycle();

    /// <summary>Plays the effect until <see cref="Stop"/> is called.</summary>
    public void Play()
    {
        if (visualEffect is null)
            Take().Play();
    }

    /// <summary>Plays the effect once.</summary>
    public void PlayImpact()
    {
        if (visualEffect is null)
            Take().PlayImpact();
    }

    public void Stop()
    {
        if (visualEffect is not { } effect)
            return;
        effect.OnRecycle -= Forget;
        Forget();
        effect.StopAndDestroy();
    }

    VisualEffectPoolObject Take()
    {
        visualEffect = PoolService.Instantiate<VisualEffectPoolObject>(template, transform.Position,
            transform.Rotation, transform);
        visualEffect.OnRecycle += Forget;
        ApplyScale(visualEffect);
        visualEffect.sceneObject.SetActive(true);
        return visualEffect;
    }

    void ApplyScale(VisualEffectPoolObject effect) =>
            effect.transform.LocalScale = setScale
                ? transform.LocalScale
                : templateScale ??= template.Compose().transform.LocalScale;

    /// <summary>Called when the effect has returned to its pool, from which another object may take it soon.</summary>
    void Forget() => visualEffect = null;
}
