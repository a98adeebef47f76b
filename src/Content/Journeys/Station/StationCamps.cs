using Dunefall.Content.Mining;
using Dunefall.Content.Scenery;
using Dunefall.Content.Sounds;
using Dunefall.Game.Player.Mining;

namespace Dunefall.Content.Journeys.Station;

/// <summary>The station's camps: what the player sees first, west of the place where the hero arrives. Each level has a
/// camp of its own that hints at what waits there. Positions are relative to the middle of the cell.</summary>
static class StationCamps
{
    /// <summary>A fallen signal, and the luggage of somebody who left in a hurry.</summary>
    public static SceneObject FallenSignal() => new("Fallen Signal")
    {
        Prop.Round("signal_fallen", -7.4f, 6.9f, 0.9f, yaw: 20),
        Prop.Block("cart", 2.8f, -8.7f, new(1.4f, 1.1f, 1.8f), yaw: 250),
        Prop.Round("luggage", -4.6f, -7.4f, 0.7f, yaw: 120),
        Prop.Block("stone_bench", -7.2f, -6.4f, new(1.7f, 0.5f, 0.6f), yaw: 20),
        Camps.Beyond(("ruin_pillar", -1.7f), ("wagon", -2.8f), ("chimney_pipe", -0.4f), ("cactus", -0.4f)),
    };

    /// <summary>Benches under a dead lamp, where people once waited for a train.</summary>
    public static SceneObject WaitingPlace() => new("Waiting Place")
    {
        StationThings.Lamp(-4.6f, -6.6f, burns: false),
        Prop.Block("stone_bench", -6.6f, -7.4f, new(1.7f, 0.5f, 0.6f), yaw: 70),
        Prop.Block("stone_bench", -2.8f, -8, new(1.7f, 0.5f, 0.6f), yaw: -60),
        Prop.Solid("suitcase", -5, -8.6f, yaw: 20), StationThings.Puddle(3, -8.8f),
        Camps.Beyond(("station_lamp", -1.2f), ("dome_tower", -3.6f), ("station_lamp", -1.9f), ("agave", -0.4f)),
    };

    /// <summary>A track that leads nowhere, with a rusty wagon on it.</summary>
    public static SceneObject Siding() => new("Siding")
    {
        StationThings.RustyWagon("coal_wagon", -5.2f, -7.4f, yaw: 4),
        Prop.Solid("buffer_stop", -2.4f, -7.4f, yaw: 90), Prop.Round("crates", 2.9f, -8.7f, 0.7f, yaw: 30),
        Camps.Beyond(("signal", -1.6f), ("chimney_pipe", -0.5f), ("engine", -2.9f), ("cactus", -0.4f)),
    };

    /// <summary>A meal for two people who came to see fireworks and waited in vain.</summary>
    public static SceneObject Picnic() => new("Picnic")
    {
        Prop.Plain("rug", -4.6f, -7.4f, yaw: 12, scale: 1.2f), Prop.Plain("bowl", -5.1f, -7.2f),
        Prop.Plain("bowl", -4, -7.7f), Prop.PutDown("bottle", -4.6f, -7),
        Prop.Round("luggage", -7.2f, -6.8f, 0.8f, yaw: 40),
        StationThings.Lamp(-2.4f, -8.6f, flicker: 0.3f), Prop.Solid("suitcase", 2.9f, -9, yaw: 200),
        Prop.Round("rocket_1", -3.2f, -6.3f, 0.2f, yaw: 30, scale: 1.3f, y: 0.3f),
        Prop.Round("rocket_3", -6.1f, -8.6f, 0.2f, yaw: 130, scale: 1.3f, y: 0.2f),
        Camps.Beyond(("wagon", -2.2f), ("agave", -0.4f), ("ruin_arch", -1.7f), ("luggage", -0.8f)),
    };

    /// <summary>A water tower and a fire box. The hero breaks the box to get the extinguisher.</summary>
    public static SceneObject FireBrigade() => new("Fire Brigade")
    {
        FireBox(-2.2f, -6.2f), StationThings.WaterTower(-5.6f, -6.6f), Prop.Plain("broken_cart_rest", -2.6f, -8.6f),
        Prop.PutDown("watering_can", 2.9f, -8.5f, yaw: 40, scale: 1.3f), Prop.Post(2.9f, -8.5f),
        Air.Smoke(-2.6f, 0.3f, -8.6f, 1, "#D9CBBA", "#B7A594"),
        Camps.Beyond(("chimney_pipe", -0.2f), ("broken_cart", -0.7f), ("water_tower", -3.7f), ("ruin_pillar", -1.8f)),
    };

    static SceneObject FireBox(float x, float z)
    {
        var box = Mineable.FireBox.Standing("Station", x, z);
        var rest = Prop.Late(Prop.Round("fire_box_broken", x, z, 0.5f));
        rest.SetActive(false);
        box.Get<ExtractableResource>()!.OnFall += () => rest.SetActive(true);
        return new SceneObject("Fire Box") { box, rest, Hiding.KeyIn(box, "Fire Box Key", new Vector3(0, 0.75f, 0)) };
    }

    /// <summary>An empty manger. The hungry donkey that it belongs to can be heard from afar.</summary>
    public static SceneObject EmptyManger() => new("Empty Manger")
    {
        Prop.Block("trough_dry", -4.4f, -6.8f, new(2, 0.7f, 0.8f), yaw: 10),
        Prop.Round("straw_hat", -2.6f, -8.4f, 0.15f, yaw: 30), Prop.Round("crates", -7, -7.8f, 0.7f, yaw: 20),
        Strewn.Over(-6.6f, -9.2f, -2, -5.6f, 10, "tuft_2", "tuft_1"),
        Prop.Plain("nest", 2.9f, -8.7f), PlaceSounds.Scattered("donkey", 9, 20, around: 12),
        Camps.Beyond(("wagon", -2), ("cactus", -0.4f), ("suitcase", -0.4f), ("signal", -2.2f)),
    };
}
