using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Expeditions.Travel;
using Dunefall.Game.Places;

namespace Dunefall.Content.Journeys;

/// A ring on the ground. Whoever stands in it is asked whether he wants to go.
static class WayOut
{
    const float Radius = 1.1f;

    /// At the end of a journey, as seen from where the hero arrives.
    public static SceneObject Standing(string name, Vector3 arrival)
    {
        SceneObject spawn = new("Arrival", new Vector3(-5.6f, 0, -0.6f)), back = new("Staying", new Vector3(-2.6f, 0, 1)), spot = Spot(out var touched);
        var zone = new ExpeditionEnterTrigger
        {
            typeInteract = ExpeditionEnterTrigger.TypeInteract.Exit, exitSpawnPoint = spawn.transform, startPoint = back.transform, movePoint = back.transform, sm = spot.Get<SmartActionObject>()!,
        };
        touched.onEnter += zone.Enter;
        return new SceneObject(name, arrival + new Vector3(5.6f, 0, 0.6f)) { zone, spawn, back, spot };
    }

    internal static SceneObject Spot(out SmartObjectCustomEvent touched) => new("Spot", layer: Layers.Villager)
    {
        new SmartActionObject { tag = SmartObjectTag.Default, availableForActors = [SmartActionActorTag.Player], radius = Radius, actionBehaviour = touched = new SmartObjectCustomEvent() },
        new SceneObject("Ring", at: new Vector3(0, 0.05f, 0))
        {
            new Decal { shape = SoftShape.Ring, size = new Vector2(2.4f * Radius), tint = Colour.Hex("#FFF3D6", 0.9f) },
            new Decal { shape = SoftShape.Disc, size = new Vector2(2 * Radius), tint = Colour.Hex("#F4694F", 0.3f) },
        },
    };
}
