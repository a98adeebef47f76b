using Dunefall.Content.Scenery;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Motion.Props;

namespace Dunefall.Content.Journeys.Station;

/// <summary>The scenery of the station's cells. Positions are relative to the middle of the cell. Sand, chests, keys
/// and everything that can be mined are added by the level.</summary>
public static class StationCells
{
    /// <summary>The cell where the hero arrives. One of its lamps always burns.</summary>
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
        Prop.Solid("buffer_stop", 3.2f, 2.4f, yaw: 90),
    };

    /// <summary>The cell with the sieve, south of the gate.</summary>
    public static SceneObject Passage(bool isAwake = true) => new("Station Passage")
    {
        CellGround.Passage(), Corners(), Small(),
        Prop.Block("stone_bench", 3.4f, -6.4f, new Vector3(1.7f, 0.5f, 0.6f)),
        StationThings.Lamp(1.9f, -5.8f, burns: isAwake),
        StationThings.Lamp(-2.1f, -2.2f, burns: isAwake, flicker: 0.3f),
        Prop.Plain("dry_bush", -8.2f, -8.4f), Prop.Solid("suitcase", 5, -6.6f, yaw: 30),
        Track(),
        Prop.Plain("rail_crossing", 0, StationThings.TrackZ),
        StationThings.RustyWagon("coal_wagon", -6.2f, StationThings.TrackZ, drips: false, hasOwnTrack: false),
        StationThings.RustyWagon("freight_wagon", 5.7f, StationThings.TrackZ, hasOwnTrack: false),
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

    /// <summary>The cell with the great dune. A handcar on its track is buried under the sand. Only the track of the
    /// hall goes on from there.</summary>
    public static SceneObject Dune(bool isBesideHall)
    {
        var dune = new SceneObject("Station Dune")
        {
            CellGround.Dune(),
            Small(),
            Track(),
            StationThings.Handcar(0.4f, StationThings.TrackZ),
            Prop.Solid("buffer_stop", -7.6f, StationThings.TrackZ, yaw: 270),
        };
        if (!isBesideHall)
            dune.Add(Prop.Solid("buffer_stop", 7.6f, StationThings.TrackZ, yaw: 90));
        return dune;
    }

    /// <summary>Makes the light of a lamp that still burns under the great dune. It goes out when the hero digs
    /// there.</summary>
    public static SceneObject Glow(Vector2 place)
    {
        const float secondsToGoOut = 0.3f;
        var resting = new RestingOnSand();
        SceneObject glow = new("Glow", new Vector3(place.X, 0, place.Y))
        {
            resting, new LampGlow { core = 0, radius = 0, pool = 3.4f, height = 0, flicker = 0.35f },
        };
        resting.onGround += () => glow.transform.TweenScale(0, secondsToGoOut).OnComplete(() => glow.SetActive(false));
        return glow;
    }

    /// <summary>The cell with veins of iron, and railings whose only gap is blocked by one of them.</summary>
    public static SceneObject Grove(bool isAwake = true) => new("Station Grove")
    {
        CellGround.Grove(), Corners(), Small(), StationThings.Lamp(1.7f, -2.2f, burns: isAwake),
        StationThings.Railing(-7, 2.2f, -7.3f, 7.4f), StationThings.Railing(-4.2f, 2.2f, -3.9f, 7.4f),
        StationThings.Railing(-7.3f, 7.4f, -3.9f, 7.4f),
        StationThings.RustyWagon("coal_wagon", -2.4f, 6, yaw: 90, drips: false), Prop.Plain("dry_bush", 9, -1.8f),
    };

    /// <summary>Place of the wreck cell's second track, in metres north of the cell's middle.</summary>
    const float SouthTrackZ = -7.2f;

    /// <summary>Places of the engines in the wreck cell. They still stand on the tracks.</summary>
    public static readonly Vector2[] Engines =
    [
        new(-3, StationThings.TrackZ), new(4.6f, StationThings.TrackZ), new(-6.4f, StationThings.TrackZ),
        new(-3.2f, SouthTrackZ), new(4.2f, SouthTrackZ), new(-6.6f, SouthTrackZ),
    ];

    public static SceneObject Wreck(bool isAwake = true) => new("Station Wreck")
    {
        CellGround.Wreck(),
        Corners(),
        Small(),
        Track(), Track(SouthTrackZ),
        Prop.Plain("rail_crossing", 0, StationThings.TrackZ), Prop.Plain("rail_crossing", 0, SouthTrackZ),
        StationThings.Lamp(-1.7f, -2.2f, burns: isAwake, flicker: 0.4f),
        StationThings.RustyWagon("freight_wagon", -4.2f, 8.9f, yaw: 2),
        Prop.Solid("suitcase", 1.9f, -9.5f, yaw: 200),
    };

    /// <summary>The railing at the end of the level, along the south edge of the cell behind it. Things that the wind
    /// carries are caught there.</summary>
    public static SceneObject Border() => new("Station Border")
    {
        StationThings.Railing(-10, -10, 10, -10),
        Strewn.Over(-7.6f, -10.9f, 7.6f, -10.4f, 10, "dry_bush", "tuft_2", "agave", "tuft_1", "rubble_rest", "tuft_2"),
    };

    /// <summary>The desert that the player sees behind the railing. Each number gives another view.</summary>
    public static SceneObject Beyond(int number) => HalfBuried.Cell("Station Desert", number,
    [
        ("ruin_arch", -1.2f), ("station_lamp", -1.3f), ("wagon", -2.1f), ("cactus", -0.3f), ("dome_tower", -3.2f),
        ("signal", -1.8f), ("ruin_pillar", -1.4f), ("water_tower", -3.6f),
        ("map_mesa_2", -1), ("luggage", -0.4f), ("agave", -0.2f),
    ]);

    /// <summary>Makes a track that ends 2 metres before the next cell. The longer track of the hall meets it
    /// there.</summary>
    static SceneObject Track(float z = StationThings.TrackZ) => StationThings.Rails(-8, 8, z);

    static SceneObject Corners()
    {
        const float cornerMetres = 9.1f;
        return new("Corners")
        {
            Prop.Round("ruin_pillar", cornerMetres, cornerMetres, 0.6f, yaw: 20, scale: 0.9f, y: -0.8f),
            Prop.Plain("rubble_rest", -cornerMetres, -cornerMetres, yaw: 70),
            Prop.Plain("dry_bush", -cornerMetres + 0.5f, -cornerMetres + 0.4f),
            Prop.Round("crates", -cornerMetres, cornerMetres, 0.7f, yaw: 25, scale: 0.8f),
            Prop.Plain("agave", cornerMetres, -cornerMetres, yaw: 50),
        };
    }

    static SceneObject Small() =>
        Strewn.Over(-9, -9, 9, 9, 40, "tuft_1", "shards_2", "tuft_2", "shards_2", "tuft_1", "dry_bush", "shards_1");
}
