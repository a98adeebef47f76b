using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Villagers.Homes;

namespace Dunefall.Content.Villagers;

/// A ring on the ground to which the hero leads whoever he has freed.
static class Entrance
{
    const float Radius = 2.2f;

    public static SceneObject Standing(string name, float x, float z, EnterType kind = EnterType.Default)
    {
        var ring = new SceneObject("Ring", at: new Vector3(0, 0.05f, 0))
        {
            new Decal { shape = SoftShape.Ring, size = new Vector2(2.4f * Radius), tint = Colour.Hex("#7CF0D8", 0.9f) },
            new Decal { shape = SoftShape.Disc, size = new Vector2(2 * Radius), tint = Colour.Hex("#35C9B6", 0.25f) },
        };
        return new SceneObject(name, at: new Vector3(x, 0, z), layer: Layers.Trigger)
        {
            new VillageEnter { enterType = kind, spriteZone = ring.transform },
            new SphereCollider { radius = Radius, isTrigger = true },
            ring,
            // Beside the street.
            Line.Of(new Vector3(2.3f, 0, 2.2f), facing: 200, step: new Vector3(0.85f, 0, 0)),
        };
    }
}
