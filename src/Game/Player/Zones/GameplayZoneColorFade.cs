using Dunefall.Engine.Drawing;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Player.Zones;

/// <summary>Tints what belongs to an object but isn't part of it, such as its glow, in the colour of closed
/// quarters.</summary>
public sealed class GameplayZoneColorFade : GameplayZoneFadeAction
{
    readonly record struct SpriteAsset(Renderer sprite, Colour startColor);

    readonly List<SpriteAsset> sprites = [];

    public required Transform renderParent;

    /// <summary>Tint of the solid things once the quarter is open. A glow gets back its own.</summary>
    public Colour colorDefault = Colour.White;

    static Colour LockColour => ZoneGameplayConfig.Current?.lockmode.MineResColor ?? Colour.White;

    public void Apply(List<Renderer> renderers)
    {
        FindSprites(renderers);
        Tint(LockColour, 1);
    }

    public void Revert(List<Renderer> renderers, float time)
    {
        FindSprites(renderers);
        var from = LockColour;
        Tweening.Virtual(1, 0, time, v => Tint(from, v)).SetEase(Ease.OutSine);
    }

    void Tint(Colour tint, float share)
    {
        foreach (var (sprite, startColor) in sprites)
            sprite.tint = Colour.Lerp(startColor, tint, share);
    }

    /// <summary>Remembers the tint of everything below the parent, except the renderers that are greyed out
    /// already.</summary>
    void FindSprites(List<Renderer> greyed)
    {
        if (sprites.Count > 0)
            return;
        foreach (var one in renderParent.sceneObject.GetAllInChildren<Renderer>(includeInactive: true))
            if (!greyed.Contains(one))
                sprites.Add(new SpriteAsset(one, one is MeshView ? colorDefault : one.tint));
    }
}
