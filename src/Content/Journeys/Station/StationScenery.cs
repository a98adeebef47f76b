using Dunefall.Content.Scenery;
using Dunefall.Content.Sounds;
using Dunefall.Engine.Drawing;

namespace Dunefall.Content.Journeys.Station;

/// <summary>The look and sound of the old station: violet dusk, and lamps that still burn. Positions are relative to
/// the middle of the cell.</summary>
public static class StationScenery
{
    const float PlatformMetres = StationThings.PlatformHeight;

    /// <summary>What the whole station has in common: its light, its low wind and its dripping water.</summary>
    public static SceneObject Compose() => new("Station Air")
    {
        Lights.Station,
        new SceneObject("Wind") { PlaceSounds.Bed("amb_station") },
        PlaceSounds.Scattered("drip", 3, 9, around: 8),
        PlaceSounds.Scattered("tin", 18, 45, around: 10),
        PlaceSounds.Scattered("owl", 30, 80, around: 13),
    };

    /// <summary>The yard behind the gate, in three bands from south to north: paving, rails, and the platform before
    /// the glass hall.</summary>
    public static SceneObject Hall(bool isAwake = true) => new("Station Yard")
    {
        new GroundPatch
        {
            paths = [new(0, -10, 0, -2.4f, 1.4f), new(-7, -3.6f, 7, -3.6f, 1.2f)],
            clearings =
            [
                new(-10, -4, 10, -4, 2.8f),
                new(0, -10, 0, -4, 2.6f),
                new(-8, -7, 8, -7, 2.8f),
                new(-8, -0.4f, 8, -0.4f, 3),
                new(-7, 3, 6, 3, 3),
            ],
            mounds = [(new(11, -1, 14, 3, 3), 0.6f), (new(-13, -4, -13, 4, 2.5f), 0.5f), (new(-6, 11, 8, 11, 3), 0.5f)],
        },
        Prop.Block("station_hall", -1.4f, 6.4f, new Vector3(8.6f, 3, 4.4f), y: 0.42f),
        Barrier.Along(new(-10, 10), new(-10, 0.6f), new(-9, 0.7f), new(-9, 3.8f), new(-5, 3.9f)),
        Barrier.Along(new(2.5f, 3.9f), new(9, 3.8f), new(9, 0.7f), new(10, 0.6f), new(10, 10)),

        // South of the rails.
        StationThings.Signal(3, -5.9f),
        StationThings.Lamp(-3, -2.4f, burns: isAwake),
        StationThings.Lamp(5.2f, -8.8f, burns: isAwake),
        StationThings.Lamp(-9, -4.6f, burns: isAwake),
        Prop.Round("luggage", 6.1f, -7.5f, 0.8f, yaw: 20),
        Prop.Plain("dry_bush", -8.1f, -3.1f),
        Prop.Plain("dry_bush", 4.6f, -5.4f, yaw: 60),
        Prop.Plain("agave", -2.6f, -9, yaw: 30),
        Strewn.Over(-9, -8.5f, 9, -2.5f, 36, "tuft_1", "shards_2", "shards_2", "tuft_1"),

        StationThings.Rails(-12, 12, StationThings.TrackZ),
        Prop.Plain("rail_crossing", 0, StationThings.TrackZ),
        StationThings.Engine(-6.1f, StationThings.TrackZ, isAwake),
        StationThings.Wagon(6.8f, StationThings.TrackZ),

        // The platform.
        StationThings.Platform(0, 2.25f), Prop.Plain("station_sign", -3.4f, 1.3f, y: PlatformMetres),
        Prop.Solid("luggage", 2.4f, 3.2f, yaw: 20, y: PlatformMetres),
        StationThings.Lamp(-5.4f, 1.6f, PlatformMetres, isAwake),
        StationThings.Lamp(4.6f, 3, PlatformMetres, isAwake, flicker: 0.3f),

        StationThings.WaterTower(-8.4f, 6.6f),
        OnDunes.Put(Prop.Round("crates", 7.2f, 7.2f, 0.9f, yaw: 40)),
        StationThings.Window(-4.1f, 1.9f, 3.3f),
        StationThings.Window(-1.4f, 1.9f, 3.3f), StationThings.Window(1.3f, 1.9f, 3.3f),
        new SceneObject("Clock", new Vector3(3.7f, 4.9f, 4.8f)) { PlaceSounds.Near("clock_loop", full: 4, silent: 13) },
    };
}
