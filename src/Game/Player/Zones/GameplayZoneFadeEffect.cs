using Dunefall.Engine.Drawing;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Player.Mining;

namespace Dunefall.Game.Player.Zones;

/// <summary>Greys out an object, usually a resource, until the closed quarter around it opens. If the quarter is open
/// when the scene starts, this component does nothing.</summary>
public sealed class GameplayZoneFadeEffect : Component
{
    ZoneGameplay? foundZoneGameplay;
    ExtractableResource? resources;

    public float timeFade = 0.35f;

    /// <summary>Parent of the meshes that turn grey. A resource doesn't need it, because it lists its own
    /// meshes.</summary>
    public Transform? graphicParent;
    public List<GameplayZoneFadeAction> fadeActions = [];

    protected override void OnStart() => ZoneGameplay_Start();

    protected override void OnDestroy()
    {
        if (foundZoneGameplay is null)
            return;
        foundZoneGameplay.OnOpen -= Zone_OnOpen;
        foundZoneGameplay.OnClose -= Zone_OnClose;
    }

    public void ZoneGameplay_Start()
    {
        resources = GetInParents<ExtractableResource>(includeInactive: true);
        if (ZoneGameplay.FindZone(transform.Position) is not { IsOpen: false } zone)
            return;
        foundZoneGameplay = zone;
        Zone_OnClose();
        zone.OnOpen += Zone_OnOpen;
        zone.OnClose += Zone_OnClose;
    }

    public void Zone_OnClose()
    {
        var renderers = GetRenderers();
        var look = ZoneGameplayConfig.Current?.lockmode ?? new();
        foreach (var renderer in renderers)
        {
            renderer.SetColour(Renderer.LockColour, look.MineResColor);
            renderer.SetFloat(Renderer.LockGrey, look.MineResGrayscale);
            renderer.SetFloat(Renderer.Locked, 1);
        }
        foreach (var action in fadeActions)
            action.Apply(renderers);
    }

    public void Zone_OnOpen()
    {
        var renderers = GetRenderers();
        Tweening.Virtual(1, 0, timeFade, v =>
        {
            foreach (var renderer in renderers)
                renderer.SetFloat(Renderer.Locked, v);
        }, this).SetEase(Ease.OutSine);
        foreach (var action in fadeActions)
            action.Revert(renderers, timeFade);
    }

    public List<Renderer> GetRenderers()
    {
        var found = new List<Renderer>();
        if (graphicParent != null)
            graphicParent!.sceneObject.CollectInChildren(found);
        else if (resources != null)
            found.AddRange(resources!.renderers.FindAll(static one => one != null));
        return found;
    }
}
