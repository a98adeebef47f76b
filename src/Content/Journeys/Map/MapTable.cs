using Dunefall.Content.Home;
using Dunefall.Content.Scenery;
using Dunefall.Content.Sounds;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Drawing;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Motion.Props;

namespace Dunefall.Content.Journeys.Map;

/// <summary>The model of the map, made like a board game on a plum-coloured table: a tray of sand with toy places, and
/// clouds over its edge.</summary>
public static class MapTable
{
    const float West = -30;
    const float East = 30;
    const float South = -10;
    const float North = 61;

    /// <summary>Metres from the middle of the map to where the clouds end on each side. Even a very wide screen doesn't
    /// show more.</summary>
    const float FarCloudsReach = 150;

    static readonly (float x, float y, float z, float scale)[] lonelyClouds =
    [
        (-29, 4, 48, 1.3f), (30, 4, 46.5f, 1.3f), (-32, 5, 36, 0.8f), (22, 3.5f, 51, 1.1f), (-17, 3.5f, 50.5f, 1.1f),
        (32, 6, 30, 0.7f), (-42, 5, 50, 1.5f), (44, 5, 49, 1.6f), (-37, 4, 45, 1.1f), (38, 4, 43, 1.2f),
    ];

    /// <summary>Rows of large clouds behind the bank: their place, their size, and the metres between two of them.
    /// These clouds hide the end of the table from a camera at the northern edge that is zoomed out.</summary>
    static readonly (float z, float scale, float apart)[] farClouds = [(63, 3, 14), (74, 5, 20)];

    /// <summary>Model of the village. Its tree is pink as soon as the real one has bloomed.</summary>
    public static string Home => TreeLevel.Get() >= OldTree.InBloom ? "map_home" : "map_home_green";

    /// <summary>Makes the table. Its places stand where the map's signs are (x and z in metres): home at 0, 0; the lone
    /// ranch at 18, 10; the station at −13, 24. The firs at 6, 42 have no sign, because nobody travels there.</summary>
    public static SceneObject Compose() => new("Map Table")
    {
        Ground(), Places(), Trails(), Land(), Tray(), Clouds(),
        new SceneObject("Wind") { PlaceSounds.Bed("amb_map") },
        new ShadowDistanceSetting { shadowDistance = 96 },
    };

    /// <summary>Makes a medal on a stem that faces the map's camera. Its kind says whether the way is open or closed;
    /// home has a medal of its own.</summary>
    public static SceneObject Medal(string kind, float x, float z) =>
        new("Medal", new Vector3(x, 0, z), scale: 1.25f)
        {
            new MeshView { model = $"map_medal_{kind}", isStatic = false }
        };

    /// <summary>Makes the hero's figure on the map, a piece of the game on a coral foot.</summary>
    public static SceneObject Traveller(float x, float z, float yaw)
    {
        const float size = 2.2f;
        return new SceneObject("Traveller", new Vector3(x, 0.05f, z), yaw)
        {
            new MeshView { model = "map_foot", isStatic = false },
            new BlobShadow { radius = 1.5f },
            new SceneObject("Figure", new Vector3(0, 0.4f, 0), scale: size)
            {
                new Animator { controller = standing }, new PeopleView { model = "hero" }
            },
        };
    }

    static readonly AnimatorController standing = new("people_clips")
    {
        layers = [new AnimatorLayer("Body") { states = [new AnimatorState("Stand", "idle")] }],
    };

    static SceneObject Ground() => new("Ground", at: new Vector3(0, 0, 24))
    {
        new Ground
        {
            open = Bounds.Between(new Vector3(West, 0, South), new Vector3(East, 1, North)),
            dunes = new Dunes
            {
                clearings =
                [
                    new(0, 0, 0, 0, 8), new(17.6f, 10, 18.4f, 10, 7.4f),
                    new(-16, 23.4f, -10, 23.4f, 6.6f), new(5, 42, 7, 42, 8.6f),
                    new(-0.2f, 8, -0.2f, 9.6f, 1.9f),
                    // Clearings for the trails between the places.
                    new(0, 0, 9, 3, 1.2f),
                    new(9, 3, 18, 10, 1.2f),
                    new(0, 0, -7, 10, 1.2f),
                    new(-7, 10, -13, 23, 1.2f),
                    new(-13, 24, -4, 33, 1.1f),
                    new(-4, 33, 6, 42, 1.1f),
                    // Clearings for the river.
                    new(9.5f, 36.6f, 13.6f, 33.4f, 1.7f),
                    new(13.6f, 33.4f, 19, 28.4f, 1.9f),
                    new(19, 28.4f, 19, 28.4f, 3.6f),
                    new(19, 28.4f, 18.6f, 24.6f, 1.9f),
                    new(18.6f, 24.6f, 21.2f, 21, 1.9f),
                    new(21.2f, 21, 30.5f, 18.4f, 2),
                    new(-21.5f, 3.2f, -21.5f, 3.2f, 3.8f), new(-20, 33, -16, 35, 2.6f), new(8.4f, 22, 9.6f, 22, 2.3f),
                ],
                mounds =
                [
                    (new(-24, 14, -18, 14, 4), 0.6f),
                    (new(8, 22, 14, 20, 4), 0.6f),
                    (new(-16, -2, -10, 0, 3), 0.6f),
                    (new(-20, 40, -10, 42, 5), 0.6f),
                    (new(22, 40, 26, 36, 5), 0.6f),
                ],
            },
        },
        Green(0, 0, 7, 1),
        Green(18, 10, 5.8f, 1.4f),
        Green(6, 42, 8.4f, 1),
        Green(19, 28.5f, 3.4f, 0.8f),
        Green(14, 33, 2.2f, 0.6f),
        Green(19.6f, 23, 2.4f, 0.7f),
        Green(26, 19.4f, 2.6f, 0.6f),
    };

    static SceneObject Green(float x, float z, float radius, float soft) =>
        new("Green", at: new Vector3(x, 0, z - 24))
        {
            new GreenRing { innerRadius = radius, outerRadius = radius + soft }
        };

    static SceneObject Places()
    {
        var ranch = Prop.Plain("map_ranch", 18, 10, scale: 1.5f);
        ranch.Add(new SceneObject("Mill", new Vector3(2.9f, 2.9f, 1.1f))
        {
            new Turning(), new MeshView { model = "map_mill_wheel", isStatic = false }
        });
        var station = Prop.Plain("map_station", -13, 24, scale: 1.45f);
        station.Add(Air.Smoke(-2.2f, 1.9f, -1.8f, 0.45f, "#FFF7EA", "#E8CFD8"));
        return new("Places")
        {
            Prop.Plain(Home, 0, 0, scale: 1.45f), ranch, station, Prop.Plain("map_pinewood", 6, 42, scale: 1.35f)
        };
    }

    static SceneObject Trails() => new("Trails")
    {
        Trail(new(7.2f, 2.6f), new(9.4f, 3.4f), new(12, 5.6f)),
        Trail(new(-5, 7.4f), new(-6.8f, 10.4f), new(-10.2f, 17)),
    };

    static SceneObject Trail(params Vector2[] corners)
    {
        const float metresPerStep = 1.15f;
        var trail = new SceneObject("Trail");
        for (int i = 1; i < corners.Length; i++)
        {
            int count = (int)(Vector2.Distance(corners[i - 1], corners[i]) / metresPerStep);
            for (int k = 0; k < count; k++)
            {
                var at = Vector2.Lerp(corners[i - 1], corners[i], (k + 0.5f) / count);
                trail.Add(Prop.Plain("map_step", at.X, at.Y, k * 40));
            }
        }
        return trail;
    }

    /// <summary>Makes the land between the places. Wherever the player looks, something sticks out of the
    /// sand.</summary>
    static SceneObject Land() => new("Land")
    {
        Prop.Plain("map_river", 0, 0), Prop.Plain("map_compass", -21.5f, 3.2f, scale: 1.25f, y: 0.1f),
        Prop.Plain("map_mesa_1", -21, 33, 10, 1.3f, 0.3f),
        Prop.Plain("map_mesa_2", 25.5f, 25.4f, 40, 1.1f, 0.4f),
        Prop.Plain("map_mesa_1", 6.4f, 28.6f, 80, 1.1f, 0.6f),
        Prop.Plain("map_mesa_2", -22, 16.5f, 130, 1, 0.5f),
        Prop.Plain("map_mesa_2", 23, 43, 0, 1.3f, 0.5f),
        Prop.Plain("map_mesa_1", 14.5f, -3.4f, 60, 0.9f, 0.5f),
        Prop.Plain("palm_2", 16.2f, 27, 20, 0.9f),
        Prop.Plain("palm_1", 22, 29.4f, 90, 0.9f),
        Prop.Plain("palm_2", 19.8f, 31.4f, 200, 0.75f),
        Prop.Plain("palm_1", 23, 22.6f, 0, 0.7f),
        Prop.Plain("palm_1", -11.6f, 2.6f, 30, 0.9f, 0.7f),
        Prop.Plain("palm_2", 9.6f, 16.4f, 30, 0.7f, 0.7f),
        Prop.Plain("palm_1", -17, 9, 80, 0.8f, 0.8f),
        Prop.Plain("palm_2", 24.5f, -2.6f, 0, 0.8f, 0.8f),
        Prop.Plain("shade", 9, 22.4f, 10, 1.25f),
        Prop.Plain("cushions", 9, 22.2f, 30, 1.2f),
        Prop.Plain("ruin_arch", 3.6f, 20.6f, 30, 0.9f, 0.5f),
        Prop.Plain("house_ruin", -1.5f, 24.5f, 20, 0.8f, 0.2f),
        Prop.Plain("ruin_pillar", 2.6f, 30.6f, 10, 0.9f, 0.2f),
        Prop.Plain("ruin_pillar", 4, 31.6f, 50, 0.7f, 0.3f),
        Prop.Plain("dome_tower", -25.4f, 21.4f, 30, 0.7f),
        Prop.Plain("i_chest", 12.5f, 35.6f, 20, 1.7f, 1),
        Prop.Plain("cactus", 5.4f, 13.4f, 20, 1.4f, 0.9f),
        Prop.Plain("cactus", -5.6f, 17.6f, 70, 1.2f, 0.9f),
        Prop.Plain("cactus", -3, 28.6f, 10, 1.1f, 0.8f),
        Prop.Plain("cactus", -11, 11, 50, 1.3f, 0.9f),
        Prop.Plain("cactus", -25.5f, 11, 50, 1.2f, 0.9f), Prop.Plain("cactus", 26, 4, 0, 1.3f, 0.9f),
        Prop.Plain("map_fir", -2.4f, 37, 0, 0.9f),
        Prop.Plain("map_fir", -0.8f, 35.6f, 40, 0.7f),
        Prop.Plain("map_fir", 14.8f, 38.2f, 40),
        Prop.Plain("map_fir", 15.8f, 40.4f, 40, 1.3f),
        Prop.Plain("map_fir", -4.6f, 44, 0, 1.3f),
        Prop.Plain("map_fir", -6, 42.4f), Prop.Plain("map_fir", 17, 43.4f),
    };

    /// <summary>Makes the rim and the corners of the tray, and the boards of the table on which it lies.</summary>
    static SceneObject Tray()
    {
        const float side = 10;
        const float board = 5;
        const float halfBoard = 20;
        const float halfRim = 1.4f;
        var tray = new SceneObject("Tray")
        {
            Prop.Plain("map_tray_corner", West, South), Prop.Plain("map_tray_corner", East, South)
        };
        for (float x = West + side / 2; x < East; x += side)
            tray.Add(Prop.Plain("map_tray_side", x, South));
        for (float z = South + side / 2; z < North; z += side)
            tray.Add(Prop.Plain("map_tray_side", West, z, 90), Prop.Plain("map_tray_side", East, z, 90));
        for (float z = South - 24; z < North + 15; z += board)
            foreach (float x in BoardsAt(z))
                tray.Add(Prop.Plain("map_table_board", -x, z), Prop.Plain("map_table_board", x, z));
        return tray;

        static float[] BoardsAt(float z)
        {
            float nearest = z < South ? 0 : East + halfRim;
            return [nearest + halfBoard, nearest + 3 * halfBoard, nearest + 5 * halfBoard];
        }
    }

    /// <summary>Makes a bank of clouds that sways over the northern edge, and single clouds that drift over the
    /// table.</summary>
    static SceneObject Clouds()
    {
        var clouds = new SceneObject("Clouds");
        for (int i = 0; i < 30; i++)
            clouds.Add(Cloud(
                -58 + i * 4.05f,
                1.6f + i % 2 * 1.4f,
                53.4f + i * 7 % 5 * 1.2f,
                i * 25 % 40 - 20,
                1.35f + i % 3 * 0.25f,
                new Vector3(i % 2 == 0 ? 2.4f : -2.4f, 0, 0),
                24 + i % 5 * 3));
        foreach (var (z, scale, apart) in farClouds)
            for (float x = -FarCloudsReach; x <= FarCloudsReach; x += apart)
                clouds.Add(new SceneObject("Far Cloud", new Vector3(x, 1, z), x * 25 % 40 - 20, scale)
                {
                    // The cloud's shadow falls on ground that is never seen.
                    new MeshView { model = CloudAt(x), castsShadow = false }
                });
        foreach (var (x, y, z, scale) in lonelyClouds)
            clouds.Add(Cloud(x, y, z, 7 * x, scale, new Vector3(3.5f, 0, 1.2f), 40 + x / 4));
        return clouds;
    }

    static SceneObject Cloud(float x, float y, float z, float yaw, float scale, Vector3 offset, float seconds) =>
        new("Cloud", new Vector3(x, y, z), yaw, scale)
    {
        new PassingBy { offset = offset, seconds = seconds, returns = true },
        new MeshView { model = CloudAt(x), isStatic = false },
    };

    static string CloudAt(float x) => x * 7 % 2 > 0 ? "map_cloud_1" : "map_cloud_2";
}
