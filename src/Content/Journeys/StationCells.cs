using System.Numerics;
using Dunefall.Content.Scenery;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Motion.Props;

namespace Dunefall.Content.Journeys;

/// What stands in the cells on the way to the old station, each seen from its middle. Sand, chests, keys and all that can
/// be smashed come with the level.
public static class StationCells
{
    /// Where one arrives. One lamp still burns.
    public static SceneObject Camp(bool isAwake = true) => new("Station Camp")
    {
        CellGround.Camp(), Corners(), Small(), Prop.Round("signal_fallen", -6.4f, 7.9f, 0.9f, yaw: 20),
        Prop.Round("signpost", 6.6f, -8.4f, 0.3f), Prop.Round("cart", 4.2f, -8.9f, 0.7f, yaw: 250), StationThings.Lamp(8.2f, -0.6f, flicker: 0.35f), StationThings.Lamp(-1.9f, -5.6f, burns: isAwake), StationThings.Lamp(7, 8.8f, burns: isAwake),
        Prop.Round("luggage", -4.6f, -7.4f, 0.7f, yaw: 120), Prop.Block("stone_bench", -7.2f, -6.4f, new Vector3(1.7f, 0.5f, 0.6f), yaw: 20),
        Prop.Plain("dry_bush", -8.6f, -1.6f), Prop.Plain("agave", 8.4f, 6.2f),

        // behind him
        Prop.Plain("ruin_pillar", -7, -12.8f, 40, y: -0.9f), Prop.Plain("wagon", -0.6f, -14.2f, 12, y: -1.6f), Prop.Plain("chimney_pipe", 4.8f, -12.6f, 80, 1.2f, 0.7f), Prop.Plain("cactus", 8.4f, -13.2f, y: 0.8f),
    };

    /// The crossing. Its board shows in pictures what the gate wants.
    public static SceneObject Passage(bool isAwake = true) => new("Station Passage")
    {
        CellGround.Passage(), Corners(), Small(),
        Prop.Block("stone_bench", 3.4f, -6.4f, new Vector3(1.7f, 0.5f, 0.6f)), StationThings.Lamp(4, -8.4f, burns: isAwake), StationThings.Lamp(-2.1f, -2.2f, burns: isAwake, flicker: 0.3f),
        Prop.Plain("dry_bush", -8.2f, -8.4f), Prop.Plain("suitcase", 5, -6.6f, yaw: 30),
    };

    public static SceneObject Scrap(bool isAwake = true) => new("Station Scrap")
    {
        CellGround.Scrap(), Corners(), Small(), StationThings.Lamp(-1.7f, -5.6f, burns: isAwake), Prop.Round("buffer_stop", 1.6f, -2, 0.35f, scale: 0.8f), Prop.Plain("dry_bush", -8.8f, 1.6f),
    };

    /// Under the sand stands something big, and one lamp still glows through it.
    public static SceneObject Dune() => new("Station Dune")
    {
        CellGround.Dune(), Small(), StationThings.Handcar(0, 0.8f, yaw: 25),
        new SceneObject("Glow", new Vector3(4.4f, 0, -3.4f)) { new RestingOnSand(), new LampGlow { core = 0, radius = 2.6f, pool = 3.4f, height = 0, flicker = 0.35f } },
    };

    /// Railings with a vein of ore before their only gap.
    public static SceneObject Grove(bool isAwake = true) => new("Station Grove")
    {
        CellGround.Grove(), Corners(), Small(), StationThings.Lamp(1.7f, -2.2f, burns: isAwake),
        StationThings.Railing(-7, 2.2f, -7, 7.4f), StationThings.Railing(-4.2f, 2.2f, -4.2f, 7.4f), StationThings.Railing(-7, 7.4f, -4.2f, 7.4f),
        Prop.Plain("agave", -1.8f, 6.6f), Prop.Plain("dry_bush", 9, -1.8f),
    };

    public static SceneObject Wreck(bool isAwake = true) => new("Station Wreck")
    {
        CellGround.Wreck(), Corners(), Small(), StationThings.Lamp(-1.7f, -2.2f, burns: isAwake, flicker: 0.4f), Prop.Plain("dry_bush", -8.8f, 8.2f), Prop.Plain("suitcase", 1.9f, -8.8f, yaw: 200),
    };

    /// The end of the world, along the south edge of the cell that lies behind it. What the wind carries is caught there.
    public static SceneObject Border() => new("Station Border")
    {
        StationThings.Railing(-10, -10, 10, -10),
        Strewn.Over(-9, 9, -10.9f, -10.4f, 12, "dry_bush", "tuft_2", "agave", "suitcase", "tuft_1", "rubble_rest", "tuft_2"),
    };

    /// What one sees behind it, another view for each number.
    public static SceneObject Beyond(int number) => Drowned.Cell("Station Desert", number,
    [
        ("ruin_arch", -0.2f), ("station_lamp", -0.3f), ("wagon", -1.1f), ("cactus", 0.7f), ("dome_tower", -2.2f), ("signal", -0.8f), ("ruin_pillar", -0.4f), ("water_tower", -2.6f), ("map_mesa_2", 0), ("luggage", 0.6f), ("agave", 0.8f),
    ]);

    static SceneObject Corners()
    {
        const float corner = 9.1f;
        return new("Corners") { Pillar(-corner, -corner), Pillar(corner, -corner), Pillar(-corner, corner), Pillar(corner, corner) };
    }

    static SceneObject Pillar(float x, float z) => Prop.Round("ruin_pillar", x, z, 0.7f, yaw: x * 31 + z * 17, scale: 0.9f, y: x * z > 0 ? -1.4f : -0.8f);

    static SceneObject Small() => Strewn.Over(-9, 9, -9, 9, 26, "tuft_1", "shards_2", "shards_2", "tuft_1");
}
