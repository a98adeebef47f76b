using Dunefall.Content.Scenery;
using Dunefall.Content.Sounds;
using Dunefall.Engine.Drawing;

namespace Dunefall.Content.Journeys.Ranch;

/// <summary>The look and sound of the lone ranch: hot, dusty and hopeful. Positions are relative to the middle of the
/// cell.</summary>
public static class RanchScenery
{
    /// <summary>What the whole ranch has in common: its light, its wind, and a distant cow bell.</summary>
    public static SceneObject Compose() => new("Ranch Air")
    {
        Lights.Ranch,
        new SceneObject("Wind") { PlaceSounds.Bed("amb_ranch") },
        PlaceSounds.Scattered("boards", 8, 24, around: 9),
        PlaceSounds.Scattered("cow_bell", 20, 50, around: 13),
    };

    /// <summary>The yard behind the gate, where the barn stands between the mill and the silo.</summary>
    public static SceneObject Hall(bool isAwake = false, float siloLeans = 0) => new("Ranch Yard")
    {
        new GroundPatch
        {
            paths = [new(0, -10, 0, -4, 1.1f), new(0, -4, 0.6f, -0.2f, 1.3f)],
            clearings =
            [
                new(-10, -4, 10, -4, 2.8f),
                new(0, -10, 0, -4, 2.6f),
                new(-8, -7, 8, -7, 2.8f),
                new(-6, 1, -1, 1, 3.2f),
                new(0, -1, 3, -1, 3),
                new(7, 0, 7.4f, 2, 2.6f),
            ],
            mounds = [(new(-3, 7, 6, 7, 3), 0.5f), (new(11, -2, 11, 4, 2.4f), 0.5f), (new(-11, 6, -11, -1, 2), 0.4f)],
        },
        Barrier.Along(new(-10, 10), new(-10, 1), new(-9, 3.4f), new(-6, 4.6f), new(-1, 4.4f)),
        Barrier.Along(new(5, 2), new(6.4f, 3.6f), new(9.4f, 3), new(10, 3.2f), new(10, 10)),

        RanchThings.Barn(1.4f, 3.2f), RanchThings.Mill(-6, 2.2f, isAwake), RanchThings.Silo(8, 4.4f, siloLeans),
        // The ranch's gateway spans the gap in the fence. Posts keep the hero from walking through its sides.
        Prop.Plain("ranch_gate", 0, -10.3f, scale: 1.25f), Prop.Post(-3, -10.3f),
        Prop.Post(3, -10.3f), Prop.Lamp(1.6f, -5.6f, yaw: 20),

        // The field and the pen.
        RanchThings.Field(-5.2f, -7.2f), Prop.Round("scarecrow", -4.4f, -6.6f, 0.3f, yaw: -14, scale: 1.25f),
        RanchThings.Pen(6.9f, -7.7f),

        RanchThings.Hay(-3.7f, -0.2f, 12),
        RanchThings.Hay(-3, 0.9f, 60, 0.9f),
        Prop.Round("crates", 5.8f, 0.4f, 0.7f, yaw: 20),
        Prop.Solid("wood_pile", 9, 0.9f, yaw: 80),
        OnDunes.Put(Prop.Line("laundry", 5.4f, 6.6f)),
        Prop.Plain("dry_bush", -1.9f, -5.8f),
        Prop.Plain("dry_bush", 9.2f, -1.2f, yaw: 60),
        Prop.Plain("agave", 3, -9.2f, yaw: 30),
        OnDunes.Put(Prop.Round("cactus", -9.8f, 3.4f, 0.5f)),
        Strewn.Over(-9, -8.5f, 9.5f, 0, 36, "tuft_1", "shards_2", "tuft_1", "shards_1"),

        RanchThings.Hen(-1.8f, -2.6f, 120), RanchThings.Hen(-4.6f, -2.2f, 230), RanchThings.Hen(-2.4f, -4.4f, 30),
        RanchThings.Tumbleweed(new Vector3(-11, 0, -3), new Vector3(24, 0, -2.5f), delay: 3),
        Animal.Flock(new Vector3(-16, 7.5f, -8), new Vector3(34, 0, 14), pause: 12),
        Air.Flakes(0, 3.4f, -2, around: 6, "#FFE7A8", "#E9B860"),
    };
}
