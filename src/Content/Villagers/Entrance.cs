using Dunefall.Content.Interface.Screens;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Physics;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Villagers.Homes;

namespace Dunefall.Content.Villagers;

/// <summary>A ring on the ground to which the hero leads a villager he has freed.</summary>
static class Entrance
{
    /// <summary>Radius in metres of the ring at the village's entrance. The hero must be able to stop in it before the
    /// villager, who walks a few steps behind him, has arrived.</summary>
    const float StreetMetres = 2.2f;

    /// <summary>Radius in metres of the ring in front of a house.</summary>
    const float DoorMetres = 1.6f;

    /// <summary>Returns the village's entrance for all villagers who have no bed yet. They wait in line beside the
    /// street.</summary>
    public static SceneObject Standing(string name, float x, float z, EnterType kind = EnterType.Default)
    {
        var entrance = Compose(name, new Vector3(x, 0, z), StreetMetres, kind);
        entrance.Get<VillageEnter>()!.spriteZone.sceneObject.Add(Sign());
        entrance.Add(Line.Of(new Vector3(2.3f, 0, 2.2f), facing: 200, towards: Vector3.UnitX));
        return entrance;
    }

    /// <summary>Returns the words over the ring, which tell what it is for.</summary>
    static SceneObject Sign()
    {
        var words = new Label { size = 32, minSize = 20, outline = Palette.Shadow };
        var sign = Ui.InWorld("Sign", new Vector3(0, 1.2f, 0), new Vector2(320, 56), 0, new LookAtCameraAnimation(),
            StaysInSight.Told(
                Shapes.Fill("Back", Palette.Plum.WithAlpha(0.9f), 28),
                Ui.Object("Text", Anchor.Fill, new Vector2(-32, 0), default, words)));
        Window.Translate(words, "guests_wait", "Guests wait here");
        return sign;
    }

    /// <summary>Returns the ring in front of a house.</summary>
    public static SceneObject Before(Dorm house) => Compose("Welcome", default, DoorMetres, EnterType.Default, house);

    static SceneObject Compose(string name, Vector3 at, float radius, EnterType kind, Dorm? house = null)
    {
        var ring = new SceneObject("Ring", at: new Vector3(0, 0.05f, 0))
        {
            new Decal { shape = SoftShape.Ring, size = new Vector2(2.4f * radius), tint = Colour.Hex("#7CF0D8", 0.9f) },
            new Decal { shape = SoftShape.Disc, size = new Vector2(2 * radius), tint = Colour.Hex("#35C9B6", 0.25f) },
        };
        return new SceneObject(name, at, layer: Layers.Trigger)
        {
            new VillageEnter { enterType = kind, spriteZone = ring.transform, radius = radius, house = house },
            new SphereCollider { radius = radius, isTrigger = true },
            ring,
        };
    }
}
