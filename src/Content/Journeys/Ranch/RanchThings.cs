using Dunefall.Content.Scenery;
using Dunefall.Content.Sounds;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Physics;
using Dunefall.Game.Motion.Props;

namespace Dunefall.Content.Journeys.Ranch;

/// <summary>Things of the lone ranch, such as its mill, its barn and its hens.</summary>
public static class RanchThings
{
    /// <summary>Makes the mill. To start it, switch its child "Resting" off and "Running" on: the wheel turns, water
    /// splashes, and the yard around it turns green.</summary>
    public static SceneObject Mill(float x, float z, bool isRunning)
    {
        const float axle = 6.5f;
        var at = new Vector3(0, axle, -0.6f);
        var mill = Prop.Round("windmill", x, z, 1.4f, yaw: 8);
        mill.Add(new SceneObject("Resting", active: !isRunning)
        {
            new SceneObject("Still", at) { Wheel() },
            Air.Drops(1.6f, 1.2f, -0.6f, perSecond: 1.5f),
            Prop.Oasis(0.4f, -1.4f, radius: 2),
        });
        mill.Add(new SceneObject("Running", active: isRunning)
        {
            new SceneObject("Turned", at) { Wheel(new Turning { axis = -Vector3.UnitZ }) },
            Air.Drops(1.6f, 1.2f, -0.6f, perSecond: 14),
            Meadow.Spreading(0.4f, -1.4f, from: 1.7f, to: 4.2f),
            PlaceSounds.Near("mill_loop", full: 4, silent: 16), PlaceSounds.Near("water_loop", full: 3, silent: 11),
        });
        return mill;
    }

    /// <summary>Makes the barn. To open it, turn "Left Door" to 110 degrees and "Right Door" to −110.</summary>
    public static SceneObject Barn(float x, float z) => new("Barn", new Vector3(x, 0, z), yaw: -4, layer: Layers.Wall)
    {
        new MeshView { model = "barn" },
        new BoxCollider { size = new Vector3(7.6f, 5, 5.8f), center = new Vector3(0, 2.5f, 0) },
        BarnDoor("Left Door", "barn_door_left", -1), BarnDoor("Right Door", "barn_door_right", 1),
    };

    /// <summary>Makes a door whose hinge is on the west <paramref name="side"/> of the doorway (−1) or the east side
    /// (1).</summary>
    static SceneObject BarnDoor(string name, string model, int side) =>
        Prop.Late(new SceneObject(name, new Vector3(1.55f * side, 0.2f, -2.98f), layer: Layers.Wall)
        {
            new MeshView { model = model },
            new BoxCollider { size = new Vector3(1.5f, 2.3f, 0.22f), center = new Vector3(-0.77f * side, 1.15f, 0) },
        });

    /// <summary>Makes the silo, which can lean by some degrees.</summary>
    public static SceneObject Silo(float x, float z, float leanDegrees = 0)
    {
        var silo = Prop.Round("silo", x, z, 1.5f, yaw: 12, y: leanDegrees > 0 ? -0.4f : 0);
        silo.transform.LocalEulerAngles = new Vector3(0, 12, leanDegrees);
        return silo;
    }

    /// <summary>Makes a field of corn that dried years ago and still sticks out of the sand.</summary>
    public static SceneObject Field(float x, float z)
    {
        const int rows = 4;
        const int inARow = 7;
        var field = new SceneObject("Field", new Vector3(x, 0, z));
        for (int i = 0; i < rows * inARow; i++)
            field.Add(Prop.Plain(
                "corn_dry",
                (i % inARow - 3) * 1.02f + i * 0.37f % 0.4f,
                (i / inARow - 1.5f) * 0.95f + i * 0.61f % 0.3f,
                yaw: i * 77,
                scale: 1 + i * 0.31f % 0.45f));
        return field;
    }

    public const string PenName = "Pen";

    /// <summary>Name of the pen's gap, where boards can close it.</summary>
    public const string Gap = "Gap";

    /// <summary>Makes a pen that is open to the north, where boards may close it. It needs a fence at its back unless
    /// it stands at a wall.</summary>
    public static SceneObject Pen(float x, float z, float yaw = 0, bool hasBack = false)
    {
        // The fences end a little before the gap. Otherwise they would hide the boards in it from a hero who stands
        // beside them.
        const float half = 2.5f;
        const float depth = 2.2f;
        const float ends = 0.3f;
        var pen = new SceneObject(PenName, new Vector3(x, 0, z), yaw)
        {
            Fence(-half, depth, -ends, depth), Fence(-half, -depth, -half, depth),
            Fence(half, -depth, half, depth - ends),
            new SceneObject(Gap, new Vector3(half / 2, 0, depth)),
            Prop.Block("trough", 0.6f, -1.5f, new(2, 0.7f, 0.8f)), Hay(-1.5f, 1.2f, 60, 0.8f),
        };
        if (hasBack)
            pen.Add(Fence(-half, -depth, half, -depth));
        return pen;
    }

    /// <summary>Makes a fence between two points. If it is broken, its last piece has given way.</summary>
    public static SceneObject Fence(float fromX, float fromZ, float toX, float toZ, bool isBroken = false) =>
        Scenery.Fence.Between(fromX, fromZ, toX, toZ, "fence", isBroken ? "fence_broken" : "fence");

    public static SceneObject Hay(float x, float z, float yaw, float scale = 1) =>
        Prop.Round("hay", x, z, 0.65f, yaw, scale);

    /// <summary>Makes a hen that can be told to follow somebody.</summary>
    public static SceneObject Hen(float x, float z, float yaw) => Animal.Tame(Animal.Hen(x, z, yaw), speed: 3.4f);

    /// <summary>Makes a chain from point to point, on the ground or in the air.</summary>
    public static SceneObject Chain(params ReadOnlySpan<Vector3> corners)
    {
        const float pieceMetres = 2;
        var chain = new SceneObject("Chain");
        for (int i = 1; i < corners.Length; i++)
        {
            var offset = corners[i] - corners[i - 1];
            int pieces = (int)MathF.Ceiling(offset.Length() / pieceMetres);
            for (int k = 0; k < pieces; k++)
            {
                var part = new SceneObject("Links", corners[i - 1] + offset * k / pieces)
                {
                    new MeshView { model = "chain" }
                };
                part.transform.LocalRotation = Angles.Look(offset);
                part.transform.LocalScale = new Vector3(1, 1, offset.Length() / pieces / pieceMetres);
                chain.Add(part);
            }
        }
        return chain;
    }

    /// <summary>Makes the footprints of a hen that has walked from corner to corner.</summary>
    public static SceneObject HenTracks(params ReadOnlySpan<Vector2> corners)
    {
        const float stepMetres = 0.42f;
        const float besideMetres = 0.11f;
        var tracks = new SceneObject("Hen Tracks");
        for (int i = 1; i < corners.Length; i++)
        {
            var ahead = Vector2.Normalize(corners[i] - corners[i - 1]);
            int steps = (int)(Vector2.Distance(corners[i], corners[i - 1]) / stepMetres);
            for (int k = 0; k < steps; k++)
            {
                var at = corners[i - 1] + ahead * k * stepMetres + new Vector2(ahead.Y, -ahead.X)
                    * (k % 2 == 0 ? besideMetres : -besideMetres);
                tracks.Add(Prop.Plain("hen_track", at.X, at.Y, MathF.Atan2(-ahead.X, -ahead.Y) * Angles.ToDegrees,
                    scale: 1.3f, y: 0.02f));
            }
        }
        return tracks;
    }

    /// <summary>Makes a tumbleweed that rolls across the yard now and then and raises dust.</summary>
    public static SceneObject Tumbleweed(Vector3 from, Vector3 offset, float delay) => new("Tumbleweed", from)
    {
        new PassingBy
        {
            offset = offset, seconds = offset.Length() / 2.6f, pause = 14,
            delay = delay, jumps = (int)(offset.Length() / 2.4f), height = 0.5f, hide = 2
        },
        new SceneObject("Weed", at: new Vector3(0, 0.42f, 0))
        {
            new Turning { axis = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, offset)), degreesPerSecond = 320 },
            new MeshView { model = "tumbleweed", isStatic = false },
        },
        new ParticleEffect
        {
            loop = true,
            kind = ParticleKind.DustPuffs with
            {
                Burst = 0, PerSecond = 5, Length = 99, Life = 1.2f, Size = 0.5f, Radius = 0.3f
            },
        },
        new BlobShadow { radius = 0.4f },
    };

    static SceneObject Wheel(params ReadOnlySpan<EngineObject> motion)
    {
        var wheel = new SceneObject("Wheel") { new MeshView { model = "windmill_wheel", isStatic = false } };
        wheel.Add(motion);
        return wheel;
    }
}
