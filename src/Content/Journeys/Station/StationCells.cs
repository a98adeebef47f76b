using System.Numerics;
using Dunefall.Content.Scenery;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Motion.Props;

namespace Dunefall.Content.Journeys.Station;

/// <summary>What stands in the cells on the way to the old station, each seen from its middle. Sand, chests, keys and
/// all that can be smashed come with the level.</summary>
public static class StationCells
{
    /// <summary>Where one arrives. One lamp still burns.</summary>
    public static SceneObject Camp(bool isBuried = true, bool isAwake = true) => new("Station Camp")
    {
        CellGround.Camp(isBuried),
        Corners(),
        Small(),
        StationThings.RustyWagon("freight_wagon", -3.2f, 8.4f, yaw: -3),
        Prop.Round("signpost", 6.6f, -8.4f, 0.3f),
        StationThings.Lamp(-1.7f, -2.9f, flicker: 0.35f),
        StationThings.Lamp(8.2f, -1.6f, burns: isAwake), StationThings.Lamp(2.9f, 9.2f, burns: isAwake),
        Prop.Plain("dry_bush", -8.6f, -1.6f),
        Prop.Plain("agave", 8.4f, 6.2f),
        StationThings.Rails(-8.6f, 3.4f, 2.4f),
        Prop.Plain("buffer_stop", 3.2f, 2.4f, yaw: 270),
    };

    /// <summary>Where an old track crosses the passage.</summary>
    const float siding = -0.6f;

    /// <summary>Before the gate, with the sieve.</summary>
    public static SceneObject Passage(bool isAwake = true) => new("Station Passage")
    {
        CellGround.Passage(), Corners(), Small(),
        Prop.Block("stone_bench", 3.4f, -6.4f, new Vector3(1.7f, 0.5f, 0.6f)),
        StationThings.Lamp(1.9f, -5.8f, burns: isAwake),
        StationThings.Lamp(-2.1f, -2.2f, burns: isAwake, flicker: 0.3f),
        Prop.Plain("dry_bush", -8.2f, -8.4f), Prop.Plain("suitcase", 5, -6.6f, yaw: 30),
        StationThings.Rails(-4, 4, siding),
        Prop.Plain("rail_crossing", 0, siding),
        StationThings.RustyWagon("coal_wagon", -6.6f, siding, drips: false),
        StationThings.RustyWagon("freight_wagon", 6.6f, siding),
    };

    public static SceneObject Scrap(bool isAwake = true) => new("Station Scrap")
    {
        CellGround.Scrap(),
        Corners(),
        Small(),
        StationThings.Lamp(-1.7f, -5.6f, burns: isAwake),
        Prop.Round("buffer_stop", 1.6f, -2, 0.35f, scale: 0.8f),
        Prop.Plain("dry_bush", -8.8f, 1.6f),
    };

    /// <summary>Under the sand stands something big.</summary>
    public static SceneObject Dune() => new("Station Dune")
    {
        CellGround.Dune(),
        Small(),
        StationThings.Rails(-8, 8, 0.8f),
        StationThings.Handcar(0.4f, 0.8f),
        Prop.Plain("buffer_stop", -7.6f, 0.8f, yaw: 90),
        Prop.Plain("buffer_stop", 7.6f, 0.8f, yaw: 270),
    };

    /// <summary>One lamp still burns under the great dune.</summary>
    public static SceneObject Glow(Vector2 place) => new("Glow", new Vector3(place.X, 0, place.Y))
    {
        new RestingOnSand { marked = default },
        new LampGlow { core = 0, radius = 2.6f, pool = 3.4f, height = 0, flicker = 0.35f },
    };

    /// <summary>Railings with a vein of ore before their only gap.</summary>
    public static SceneObject Grove(bool isAwake = true) => new("Station Grove")
    {
        CellGround.Grove(), Corners(), Small(), StationThings.Lamp(1.7f, -2.2f, burns: isAwake),
        StationThings.Railing(-7, 2.2f, -7, 7.4f), StationThings.Railing(-4.2f, 2.2f, -4.2f, 7.4f),
        StationThings.Railing(-7, 7.4f, -4.2f, 7.4f),
        StationThings.RustyWagon("coal_wagon", -2.6f, 6, yaw: 90, drips: false), Prop.Plain("dry_bush", 9, -1.8f),
    };

    public static SceneObject Wreck(bool isAwake = true) => new("Station Wreck")
    {
        CellGround.Wreck(),
        Corners(),
        Small(),
        StationThings.Lamp(-1.7f, -2.2f, burns: isAwake, flicker: 0.4f),
        StationThings.RustyWagon("freight_wagon", -4.2f, 8.9f, yaw: 2),
        Prop.Plain("suitcase", 1.9f, -8.8f, yaw: 200),
    };

    /// <summary>The end of the world, along the south edge of the cell that lies behind it. What the wind carries is
    /// caught there.</summary>
    public static SceneObject Border() => new("Station Border")
    {
        StationThings.Railing(-10, -10, 10, -10),
        Strewn.Over(-7.6f, 7.6f, -10.9f, -10.4f, 12, "dry_bush", "tuft_2", "agave", "suitcase", "tuft_1", "rubble_rest", "tuft_2"),
    };

    /// <summary>What one sees behind it, another view for each number.</summary>
    public static SceneObject Beyond(int number) => Drowned.Cell("Station Desert", number,
    [
        ("ruin_arch", -0.2f), ("station_lamp", -0.3f), ("wagon", -1.1f), ("cactus", 0.7f), ("dome_tower", -2.2f),
        ("signal", -0.8f), ("ruin_pillar", -0.4f), ("water_tower", -2.6f),
        ("map_mesa_2", 0), ("luggage", 0.6f), ("agave", 0.8f),
    ]);

    static SceneObject Corners()
    {
        const float corner = 9.1f;
        return new("Corners")
        {
            Prop.Round("ruin_pillar", corner, corner, 0.6f, yaw: 20, scale: 0.9f, y: -0.8f),
            Prop.Plain("rubble_rest", -corner, -corner, yaw: 70),
            Prop.Plain("dry_bush", -corner + 0.5f, -corner + 0.4f),
            Prop.Round("crates", -corner, corner, 0.7f, yaw: 25, scale: 0.8f),
            Prop.Plain("agave", corner, -corner, yaw: 50),
        };
    }

    static SceneObject Small() =>
        Strewn.Over(-9, 9, -9, 9, 40, "tuft_1", "shards_2", "tuft_2", "shards_2", "tuft_1", "dry_bush", "shards_1");
}
