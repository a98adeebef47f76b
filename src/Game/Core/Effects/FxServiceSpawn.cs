using System.Numerics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Core.Effects;

/// <summary>Plays one effect of the scene's <see cref="FxService"/> at its own place.</summary>
public sealed class FxServiceSpawn : Component
{
    FxService? fxService;

    public bool enable = true;

    /// <summary>The effect's name.</summary>
    public required string key;

    /// <summary>Seconds that a copied effect lives; the settings below are for copied ones too.</summary>
    public float destroyDelay = 4;
    public float multiplyScale = 1;

    /// <summary>Where the effect hangs; here, unless set.</summary>
    public Transform? parent;
    public Vector3 localPosition;

    /// <summary>Zero leaves the effect its own.</summary>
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
