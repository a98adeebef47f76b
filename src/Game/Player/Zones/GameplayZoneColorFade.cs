using Dunefall.Engine.Drawing;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Player.Zones;

/// <summary>Tints objects in the colour of closed quarters, including those below `renderParent`.</summary>
public sealed class GameplayZoneColorFade : GameplayZoneFadeAction
{
    public Transform? renderParent;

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

    List<Renderer> Find(List<Renderer> renderers)
    {
        var all = new List<Renderer>(renderers);
        if (renderParent != null)
            renderParent!.sceneObject.CollectInChildren(all, includeInactive: true);
        return all;
    }
}
