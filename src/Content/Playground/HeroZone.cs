using Dunefall.Engine.Physics;
using Dunefall.Game.Spare.Core.Contacts;

namespace Dunefall.Content.Playground;

/// <summary>Makes a piece of ground that calls an action when the hero enters it, and another when he leaves.</summary>
static class HeroZone
{
    public static SceneObject Compose(string name, Vector3 at, float width, float depth, Action onEnter,
        Action? onExit = null)
    {
        var zone = new TriggerZoneHandler { filterType = FilterType.tag, tagName = "Player" };
        zone.onZoneEnter += _ => onEnter();
        zone.onZoneExit += _ => onExit?.Invoke();
        return new SceneObject(name, at: at, layer: Layers.Trigger)
        {
            zone, new BoxCollider { size = new Vector3(width, 4, depth), isTrigger = true }
        };
    }
}
