using System.Numerics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Pools;

namespace Dunefall.Game.Core.Effects;

/// <summary>Plays a pooled effect at its own place, one at a time.</summary>
public sealed class VisualEffectPoolSpawner : Component
{
    public required Template template;

    /// <summary>The effect is as large as this object; otherwise as its template says.</summary>
    public bool setScale;

    VisualEffectPoolObject? visualEffect;
    Vector3? templateScale;

    protected override void OnDisable() => visualEffect?.Recycle();

    /// <summary>Until <see cref="Stop"/>.</summary>
    public void Play()
    {
        if (visualEffect is null)
            Take().Play();
    }

    /// <summary>Once.</summary>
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
        effect.transform.LocalScale = setScale ? transform.LocalScale : templateScale ??= template.Compose()
            .transform.LocalScale;

    /// <summary>It is back in its pool and may be somebody else's soon.</summary>
    void Forget() => visualEffect = null;
}
