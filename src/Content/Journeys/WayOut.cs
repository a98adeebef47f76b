using Dunefall.Engine.Drawing;
using Dunefall.Game.Expeditions.Travel;
using Dunefall.Game.Places;

namespace Dunefall.Content.Journeys;

/// <summary>Makes the ring on the ground where the hero leaves a place.</summary>
static class WayOut
{
    const float RadiusMetres = 1.1f;

    /// <summary>Width of the gap in the village's wall, which the ring on the road fills.</summary>
    const float RoadMetres = 4;

    /// <summary>Makes the road out of the village. When the hero steps into the ring, he walks on northwards over the
    /// dunes, out of the picture. When he comes home, he stands at <paramref name="home"/>, relative to the ring, with
    /// his back to it.</summary>
    public static SceneObject Road(string name, float x, float z, Vector2 home)
    {
        float yaw = MathF.Atan2(home.X, home.Y) * Angles.ToDegrees;
        SceneObject back = new("Back Home", new Vector3(home.X, 0, home.Y), yaw);
        SceneObject far = new("Far Away", new Vector3(0, 0, 13));
        SceneObject spot = Spot(RoadMetres / 2, out var touched);
        spot.Get<SmartActionObject>()!.canBeInteractedInMovement = true;
        var zone = new ExpeditionEnterTrigger
        {
            startPoint = back.transform, movePoint = far.transform, sm = spot.Get<SmartActionObject>()!
        };
        touched.onEnter += zone.Enter;
        return new SceneObject(name, new Vector3(x, 0, z)) { zone, back, far, spot };
    }

    /// <summary>Makes the way out of a journey, close to where the hero arrives. When he steps into the ring, the
    /// player is asked whether to go home.</summary>
    public static SceneObject Standing(string name, Vector3 arrival)
    {
        SceneObject spawn = new("Arrival", new Vector3(-5.6f, 0, -0.6f), yaw: 300);
        SceneObject back = new("Staying", new Vector3(-2.6f, 0, 1), yaw: 290);
        SceneObject spot = Spot(RadiusMetres, out var touched);
        var zone = new ExpeditionEnterTrigger
        {
            typeInteract = ExpeditionEnterTrigger.TypeInteract.Exit, exitSpawnPoint = spawn.transform,
            startPoint = back.transform, movePoint = back.transform, sm = spot.Get<SmartActionObject>()!,
        };
        touched.onEnter += zone.Enter;
        return new SceneObject(name, arrival + new Vector3(5.6f, 0, 0.6f)) { zone, spawn, back, spot };
    }

    /// <summary>Makes a ring that raises an event when the hero steps into it.</summary>
    public static SceneObject Spot(float radius, out SmartObjectCustomEvent touched) =>
        new("Spot", layer: Layers.Villager)
    {
        new SmartActionObject
        {
            tag = SmartObjectTag.Default, availableForActors = [SmartActionActorTag.Player],
            radius = radius, actionBehaviour = touched = new SmartObjectCustomEvent(),
        },
        new SceneObject("Ring", at: new Vector3(0, 0.05f, 0))
        {
            new Decal { shape = SoftShape.Ring, size = new Vector2(2.4f * radius), tint = Colour.Hex("#FFF3D6", 0.9f) },
            new Decal { shape = SoftShape.Disc, size = new Vector2(2 * radius), tint = Colour.Hex("#F4694F", 0.3f) },
        },
    };
}
