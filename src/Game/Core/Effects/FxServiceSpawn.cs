using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Core.Effects;

/// <summary>Plays an effect of the scene's <see cref="FxService"/> at this object's position.</summary>
public sealed class FxServiceSpawn : Component
{
    FxService? fxService;

    public bool enable = true;

    /// <summary>Name of the effect.</summary>
    public required string key;

    /// <summary>Seconds until the effect is destroyed. Pooled effects ignore this and the settings below.</summary>
    public float destroyDelay = 4;
    public float multiplyScale = 1;

    /// <summary>Parent of the effect. Null uses this object.</summary>
    public Transform? parent;
    public Vector3 localPosition;

    /// <summary>Scale of the effect. Zero keeps the scale of its template.</summary>
    public Vector3 localScale;

    public void Spawn()
    {
        if (!enable || key == "")
            return;
        if (fxService == null)
            fxService = DiNodeExternal.Get<FxService>();
        var effect = fxService?.PlayInstantiate(transform.Position, key, destroyDelay,
            parent == null ? transform : parent, multiplyScale);
        if (effect is null)
            return;
        effect.LocalPosition = localPosition;
        if (localScale.LengthSquared() >= 1e-10f)
            effect.LocalScale = localScale;
    }
}
