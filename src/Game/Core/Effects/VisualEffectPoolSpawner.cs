using System.Numerics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Pools;

namespace Dunefall.Game.Core.Effects;

/// Plays a pooled effect at its own place, one at a time.
public sealed class VisualEffectPoolSpawner : Component
{
    public required Template template;

    /// The effect is as large as this object; otherwise as its template says.
    public bool setScale;

    VisualEffectPoolObject? visualEffect;
    Vector3? templateScale;

    protected override void OnDisable() => visualEffect?.Recycle();

    /// Until <see cref="Stop"/>.
    public void Play()
    {
        if (visualEffect is null)
            Take().Play();
    }

    /// Once.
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
        visualEffect = PoolService.Instantiate<VisualEffectPoolObject>(template, transform.Position, transform.Rotation, transform);
        visualEffect.OnRecycle += Forget;
        ApplyScale(visualEffect);
        visualEffect.sceneObject.SetActive(true);
        return visualEffect;
    }

    void ApplyScale(VisualEffectPoolObject effect) =>
        effect.transform.LocalScale = setScale ? transform.LocalScale : templateScale ??= template.Compose().transform.LocalScale;

    /// It is back in its pool and may be somebody else's soon.
    void Forget() => visualEffect = null;
}
