using Dunefall.Content.Scenery;
using Dunefall.Content.Sounds;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Physics;
using Dunefall.Game.Motion.Props;

namespace Dunefall.Content.Journeys.Station;

/// <summary>Things of the old station, such as its lamps, wagons and rails. Everything that burns is below a child
/// named "Light", which can be switched on and off.</summary>
public static class StationThings
{
    public const string Light = "Light";
    public const float PlatformHeight = 0.5f;

    /// <summary>Place of the main track in every cell, in metres north of the cell's middle. The tracks of neighbouring
    /// cells lie in one line.</summary>
    public const float TrackZ = -0.8f;

    /// <summary>Height in metres at which the wheels of a wagon stand on the rails.</summary>
    public const float OnRails = -0.08f;

    static readonly Colour fire = Colour.Hex("#FF9A3E");
    static readonly Colour shade = Colour.Hex("#2C2A7A", 0.65f);

    /// <summary>Makes a lamp: two globes on a post. If it flickers, it also hums.</summary>
    public static SceneObject Lamp(float x, float z, float y = 0, bool burns = true, float flicker = 0)
    {
        const float globe = 2.2f;
        const float aside = 0.5f;
        var lamp = Prop.Round("station_lamp", x, z, 0.3f, y: y);
        lamp.Add(new SceneObject(Light, active: burns) { Globe(-aside), Globe(aside) });
        if (flicker > 0)
            lamp.Add(PlaceSounds.Now("lamp_flicker", 3, 11, silent: 10));
        return lamp;

        SceneObject Globe(float at) =>
            new("Globe", new Vector3(at, globe, 0))
            {
                new LampGlow { height = globe, flicker = flicker, radius = 1.5f, pool = 2.3f }
            };
    }

    /// <summary>Makes an engine that faces west. If it is hot, it steams and its lamp burns.</summary>
    public static SceneObject Engine(float x, float z, bool isHot = true)
    {
        var engine = Prop.Block("engine", x, z, new Vector3(6, 3, 2.2f));
        engine.Add(new SceneObject(Light, active: isHot)
        {
            new SceneObject("Lamp", new Vector3(-3.2f, 2.3f, 0))
            {
                new LampGlow { height = 2.3f, core = 0.7f, radius = 2.2f }
            },
            Air.Smoke(-1.85f, 3.5f, 0, 1.1f, "#FFE8D4", "#FFD9C4"),
            PlaceSounds.Near("steam_loop", full: 4, silent: 16),
        });
        return engine;
    }

    /// <summary>Makes a wagon that is half sunk into the sand.</summary>
    public static SceneObject Wagon(float x, float z)
    {
        var wagon = Prop.Block("wagon", x, z, new Vector3(5.4f, 3, 2.1f), y: -0.3f);
        wagon.transform.LocalEulerAngles = new Vector3(3, 3, 5);
        return wagon;
    }

    /// <summary>Makes a rusty wagon that was left behind, in its own blue shadow. The night's dew may drip from its
    /// roof into a puddle. A wagon that doesn't stand on a longer track gets a short one.</summary>
    public static SceneObject RustyWagon(string model, float x, float z, float yaw = 0, bool drips = true,
        bool hasOwnTrack = true)
    {
        const float eaves = 2.5f;
        var size = model == "coal_wagon" ? new Vector3(3.5f, 2, 1.9f) : new Vector3(4.5f, 3, 2);
        var wagon = new SceneObject("Rusty Wagon", new Vector3(x, 0, z), yaw)
        {
            Prop.Block(model, 0, 0, size, y: OnRails),
            new SceneObject("Shade", new Vector3(0.5f, 0.05f, -0.3f))
            {
                new Decal { shape = SoftShape.Shadow, size = new Vector2(size.X + 5, size.Z + 4.6f), tint = shade },
            },
        };
        if (hasOwnTrack)
            wagon.Add(Rails(-size.X / 2 - 1, size.X / 2 + 1, 0));
        if (drips)
            wagon.Add(Puddle(-size.X / 4, -size.Z / 2 - 0.5f),
                Air.Drops(-size.X / 4, eaves, -size.Z / 2 - 0.3f, perSecond: 1.2f));
        return wagon;
    }

    public static SceneObject Puddle(float x, float z, float scale = 1) =>
        new("Puddle", new Vector3(x, 0.06f, z), scale: scale)
    {
        new Decal { size = new Vector2(1.9f, 1.05f), tint = Colour.Hex("#4B5FA8", 0.75f) },
        new SceneObject("Sky", new Vector3(-0.15f, 0.01f, 0.08f))
        {
            new Decal { size = new Vector2(1.1f, 0.5f), tint = Colour.Hex("#A9C4FF", 0.6f) }
        },
        PlaceSounds.Now("drip", 1.5f, 5, silent: 11),
    };

    /// <summary>Makes a signal whose arm trembles in the wind. Turned to −60 degrees the arm means that the way is
    /// free.</summary>
    public static SceneObject Signal(float x, float z)
    {
        var signal = Prop.Round("signal", x, z, 0.4f);
        signal.Add(new SceneObject("Arm", new Vector3(0, 3.6f, -0.14f))
        {
            new Rocking { angles = new Vector3(0, 0, 2.5f), seconds = 2.2f },
            new MeshView { model = "signal_arm", isStatic = false },
        });
        return signal;
    }

    public static SceneObject WaterTower(float x, float z)
    {
        var tower = Prop.Round("water_tower", x, z, 1.1f, yaw: 200);
        tower.Add(Air.Drops(0, 2, -2.5f), Puddle(0, -2.5f, scale: 1.3f));
        return tower;
    }

    /// <summary>Makes a platform that runs from west to east. A ramp leads up in its middle.</summary>
    public static SceneObject Platform(float x, float z)
    {
        const float pieceMetres = 3.6f;
        const float depth = 3;
        const float rampMetres = 1.15f;
        const float rampOverhangMetres = 0.35f;
        const int piecesOnEachSide = 2;
        const float middle = pieceMetres / 2;
        const float end = middle + piecesOnEachSide * pieceMetres;
        var platform = new SceneObject("Platform", new Vector3(x, 0, z), layer: Layers.Floor)
        {
            new MeshView { model = "platform_ramp" },
            Slope(pieceMetres, rampMetres, -depth / 2 - rampOverhangMetres),
            Floor(-middle, -depth / 2 - rampOverhangMetres + rampMetres, middle, depth / 2),
            Floor(-end, -depth / 2, -middle, depth / 2), Floor(middle, -depth / 2, end, depth / 2),
        };
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            for (int i = 1; i <= piecesOnEachSide; i++)
            {
                var part = Prop.Plain("platform", side * i * pieceMetres, 0);
                part.transform.LocalScale = new Vector3(pieceMetres / 4, 1, 1);
                platform.Add(part);
            }
        return platform;
    }

    static BoxCollider Floor(float fromX, float fromZ, float toX, float toZ) =>
        new()
        {
            size = new Vector3(toX - fromX, PlatformHeight, toZ - fromZ),
            center = new Vector3((fromX + toX) / 2, PlatformHeight / 2, (fromZ + toZ) / 2)
        };

    static SceneObject Slope(float width, float length, float fromZ)
    {
        float angle = MathF.Atan2(PlatformHeight, length);
        float slopeLength = length / MathF.Cos(angle);
        var slope = new SceneObject("Slope", new Vector3(0, 0, fromZ), layer: Layers.Floor)
        {
            new BoxCollider
            {
                size = new Vector3(width, 0.4f, slopeLength), center = new Vector3(0, -0.2f, slopeLength / 2)
            },
        };
        slope.transform.LocalEulerAngles = new Vector3(-angle * Angles.ToDegrees, 0, 0);
        return slope;
    }

    public static SceneObject Rails(float fromX, float toX, float z)
    {
        const float pieceMetres = 4;
        int count = (int)MathF.Ceiling((toX - fromX) / pieceMetres);
        float metres = (toX - fromX) / count;
        var rails = new SceneObject("Rails", new Vector3(fromX, -0.1f, z));
        for (int i = 0; i < count; i++)
        {
            var piece = Prop.Plain("rails", (i + 0.5f) * metres, 0);
            piece.transform.LocalScale = new Vector3(metres / pieceMetres, 1, 1);
            rails.Add(piece);
        }
        return rails;
    }

    public static SceneObject Railing(float fromX, float fromZ, float toX, float toZ) =>
        Fence.Between(fromX, fromZ, toX, toZ, "railing", "railing");

    /// <summary>Makes a handcar on a track. Its lever goes up and down if somebody drives it.</summary>
    public static SceneObject Handcar(float x, float z, bool isDriven = false) =>
        new("Handcar", new Vector3(x, 0.15f, z), layer: Layers.Wall)
    {
        new MeshView { model = "handcar" },
        new BoxCollider { size = new Vector3(2, 1.6f, 1.6f), center = new Vector3(0, 0.8f, 0) },
        new SceneObject("Lever", new Vector3(0, 1.12f, 0))
        {
            new Rocking { Enabled = isDriven, angles = new Vector3(0, 0, 22), seconds = 1.1f },
            new MeshView { model = "handcar_lever", isStatic = !isDriven },
        },
    };

    /// <summary>Makes the light in a window of the hall.</summary>
    public static SceneObject Window(float x, float y, float z) =>
        new("Window", new Vector3(x, y, z)) { new LampGlow { core = 0, pool = 0, radius = 2.2f } };

    /// <summary>Makes a fire with embers and smoke.</summary>
    public static SceneObject Fire(float x, float y, float z) => new("Fire", new Vector3(x, y, z))
    {
        new LampGlow { core = 0, radius = 2.5f, pool = 3.3f, height = y, colour = fire, flicker = 0.5f },
        new ParticleEffect
        {
            loop = true,
            kind = new()
            {
                Shape = SoftShape.Disc, PerSecond = 7, Life = 1.7f, Size = 0.1f, Growth = 0.3f, Radius = 0.8f,
                Outwards = 0.7f, Upwards = 2.4f, Gravity = -0.4f, Colours = [Colour.Hex("#FFD35A"), fire],
            },
        },
        Flames(radius: 0.75f, size: 1.05f, upwards: 2.6f, "#FF5A1E", "#FF7A22", "#FF9A2E"),
        Flames(radius: 0.4f, size: 0.6f, upwards: 2, "#FFC23D", "#FFE27A", "#FFF6C8"),
        Air.Smoke(0.2f, 1.7f, 0.4f, 1.7f, "#D9CBBA", "#B7A594"),
    };

    /// <summary>Makes flames, which are just as bright in the dark.</summary>
    static SceneObject Flames(float radius, float size, float upwards, params string[] colours) => new("Flames")
    {
        new ParticleEffect
        {
            loop = true,
            kind = new()
            {
                Shape = SoftShape.Shadow, PerSecond = 42, Life = 0.7f, Size = size, Growth = 0.2f, Radius = radius,
                Outwards = 0.1f, Upwards = upwards, Colours = Array.ConvertAll(colours, static one => Colour.Hex(one)),
            },
        },
    };
}
