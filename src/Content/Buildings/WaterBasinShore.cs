using Dunefall.Content.Effects;
using Dunefall.Content.Scenery;
using Dunefall.Engine.Drawing;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Production;
using Dunefall.Game.Production.Water;
using Dunefall.Game.Upgrades.Buildings;
using Dunefall.Game.Upgrades.Rooms;

namespace Dunefall.Content.Buildings;

/// <summary>The visible water around the basin: the hose, the spout and the green shore. All places are in metres from
/// the middle of the basin.</summary>
static class WaterBasinShore
{
    /// <summary>Metres around the basin that turn green while it holds water.</summary>
    const float GreenRadiusMetres = 3.9f;

    /// <summary>Seconds for which the ground stays green after the last drop.</summary>
    const float SecondsToDry = 20;

    // The spout stands outside the rim and faces the middle. Its yaw is in degrees.
    static readonly Vector3 spout = new(-1.91f, 0, 0.88f);
    static readonly Vector3 mouth = new(-1.31f, 0.62f, 0.6f);
    const float SpoutYaw = 24.8f;

    /// <summary>Way of the hose, from the pump's bucket through the filter to the spout.</summary>
    static readonly Vector3[] hose =
    [
        new(-1.6f, 0, 7), new(-2.3f, 0, 6.8f), new(-2.8f, 0, 6.3f),
        new(-3.1f, 0, 5.5f), new(-3.3f, 0, 4.5f), new(-3.6f, 0, 3.5f),
        new(-4, 0, 2.6f), new(-4.4f, 0, 1.7f), new(-4.5f, 0, 0.9f), new(-3.8f, 0, 0.4f),
        new(-3.2f, 0, 0.2f), new(-2.6f, 0, 0.4f), new(-2.2f, 0, 0.7f), spout,
    ];

    /// <summary>Adds a hose to the pump, which lays it as soon as the pump itself is built.</summary>
    public static void AddHose(SceneObject pump)
    {
        var water = pump.Get<WaterPump>()!;
        var pipe = Hose.Along("Water Hose", hose);
        pipe.transform.LocalPosition = -pump.transform.LocalPosition;
        water.pipeAnimation = pipe.GetInChildren<PipeAnimation>(includeInactive: true);
        water.pipesParent.sceneObject.Add(pipe);
        pump.Get<Building>()!.onUpgradeEvent += water.BuildPipes;
    }

    public static SceneObject Spout() => new("Spout", at: spout, yaw: SpoutYaw) { new MeshView { model = "spout" } };

    /// <summary>Returns a parent for the water. When it grows, the water spreads from where the stream lands.</summary>
    public static SceneObject Spreading(SceneObject water)
    {
        var landing = mouth with { Y = 0 };
        water.transform.LocalPosition = -landing;
        return new SceneObject("Spreading", at: landing) { water };
    }

    public static SceneObject Stream() => new("Stream", at: mouth, active: false)
    {
        new WaterFallFx(),
        new MeshView { model = "water_jet", isStatic = false },
        new SceneObject("Splash", at: new Vector3(0, -0.48f, 0))
        {
            new ParticleEffect { kind = EffectList.Water, loop = true, playOnEnable = false }
        },
    };

    /// <summary>Composes the shore, which is green while the basin holds water.</summary>
    public static SceneObject Shore(ResourcesCargo water)
    {
        var green = new GreenRing();
        var meadow = new ShowGrass { ring = green, radius = GreenRadiusMetres, duration = 2.5f };
        var plants = Garden.Patch(
            Prop.Plain("grass_1", 2.5f, 1.2f), Prop.Plain("grass_1", 3.2f, 1.9f, yaw: 300),
            Prop.Plain("grass_1", -2.8f, 1.6f, yaw: 40),
            Prop.Plain("grass_2", 2.6f, -1, yaw: 80), Prop.Plain("grass_2", -1.1f, 2.7f, yaw: 200),
            Prop.Plain("grass_3", 1.9f, 2.4f), Prop.Plain("grass_3", -2.9f, -0.4f, yaw: 130),
            Prop.Plain("flower_1", 2.9f, 0.3f), Prop.Plain("flower_1", 0.4f, 2.9f, yaw: 60),
            Prop.Plain("flower_2", 2.2f, -1.9f));
        plants.Get<ShowGrassMesh>()!.isShown = false;
        bool isGreen = false;
        water.onResourceAdded += Turn;
        water.onResourceRemove += () => water.DelayCall(SecondsToDry, Turn);
        return new SceneObject("Shore") { green, meadow, plants };

        void Turn()
        {
            if (isGreen == water.count > 0)
                return;
            meadow.Play(isGreen = !isGreen);
            if (isGreen)
                plants.Get<ShowGrassMesh>()!.Play();
            else
                plants.Get<ShowGrassMesh>()!.Wither();
        }
    }
}
