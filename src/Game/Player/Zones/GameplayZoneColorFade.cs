using Dunefall.Engine.Drawing;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Player.Zones;

/// <summary>Tints what belongs to an object but isn't part of it, such as its glow, in the colour of closed
/// quarters.</summary>
public sealed class GameplayZoneColorFade : GameplayZoneFadeAction
{
    public required Transform renderParent;

    /// <summary>Tint of the objects once the quarter is open.</summary>
    public Colour colorDefault = Colour.White;

    static Colour LockColour => ZoneGameplayConfig.Current?.lockmode.MineResColor ?? Colour.White;

    public void Apply(List<Renderer> renderers) => Tint(Find(renderers), LockColour);

    public void Revert(List<Renderer> renderers, float time)
    {
        var all = Find(renderers);
        var from = LockColour;
        Tweening.Virtual(1, 0, time, v => Tint(all, Colour.Lerp(colorDefault, from, v))).SetEase(Ease.OutSine);
    }

    static void Tint(List<Renderer> renderers, Colour tint)
    {
        foreach (var renderer in renderers)
            renderer.tint = tint;
    }

    /// <summary>Returns everything below the parent except the renderers that are greyed out already.</summary>
    List<Renderer> Find(List<Renderer> greyed) =>
        renderParent.sceneObject.GetAllInChildren<Renderer>(includeInactive: true)
            .FindAll(one => !greyed.Contains(one));
}
