using System.Linq;
using Dunefall.Content.Effects;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Effects;
using Dunefall.Game.Motion.Props;
using Dunefall.Game.Sounds;
using Dunefall.Game.Upgrades.Buildings;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Content.Buildings;

/// <summary>The plank fence that surrounds a building while a level is being made.</summary>
static class Planks
{
    /// <summary>Metres by which each side is moved inwards, so that the sides meet at the corners.</summary>
    const float InwardsMetres = 0.5f;

    /// <summary>Composes the fence. The things that hang on it depend on the <paramref name="name"/>, so that building
    /// sites look different from each other.</summary>
    public static SceneObject Round(string name, Vector2 building, List<UpgradePanel> panels,
        DisableCollidersIfPlayerInside letOut)
    {
        var places = new ObjectPlacement
        {
            gridDimensions = ((int)MathF.Ceiling(building.X) + 1, (int)MathF.Ceiling(building.Y) + 2),
            objectTemplate = piece,
            leftOffset = InwardsMetres, rightOffset = -InwardsMetres,
            bottomOffset = -InwardsMetres, topOffset = InwardsMetres,
        };
        var sounds = new WallAnimation
        {
            audioClipsArray1 = AudioClips.FindAll("wall_knock"), audioClipsArray2 = AudioClips.FindAll("wall_creak"),
            audioClipsArray3 = AudioClips.FindAll("wall_dust"), FinalAudioClips = AudioClips.FindAll("wall_set"),
        };
        var dust = new ParticleEffect { kind = EffectList.PlanksFall, playOnEnable = false };
        var walls = new SceneObject("Planks")
        {
            places, sounds,
            new BuildingWallsHolder
            {
                objectPlacement = places, checkPlayerInside = letOut, panels = panels,
                endFx = dust, stepDelay = 0.12f, wallAnimation = sounds,
            },
        };
        var work = Work();
        foreach (var panel in panels)
        {
            panel.onUpgradeStartAction += () => work.SetActive(true);
            panel.onUpgradeEndAction += () => work.SetActive(false);
        }
        places.PlaceObjects();
        places.UpdatePoints();
        places.Clear();
        TypeDecoration[] things =
            [.. Enum.GetValues<TypeDecoration>().Where(static thing => thing != TypeDecoration.None)];
        new Random(name.Sum(static letter => letter)).Shuffle(things);
        for (int i = 0; i < places.points.Count; i += 2)
            places.points[i].typeDecoration = things[i / 2 % things.Length];
        return new SceneObject("Building Site") { walls, work, new SceneObject("Dust") { dust } };
    }

    /// <summary>Composes the signs of work that are visible above the fence: hammers, dust and chips of wood.</summary>
    static SceneObject Work() => new("Work", active: false)
    {
        new ParticleEffect { kind = EffectList.Sawdust, loop = true },
        new SceneObject("Chips", at: new Vector3(0, 0.8f, 0))
        {
            new ParticleEffect { kind = EffectList.FlyingChips, loop = true }
        },
        Hammer(-0.9f, yaw: 0, delay: 0),
        Hammer(0.9f, yaw: 180, delay: 0.25f),
    };

    static SceneObject Hammer(float x, float yaw, float delay) => new("Hammer", at: new Vector3(x, 1.1f, 0), yaw)
    {
        new SceneObject("Grip", scale: 1.8f)
        {
            new Swinging { back = new Vector3(0, 0, 50), forth = new Vector3(0, 0, -60), delay = delay },
            new MeshView { model = "hammer", isStatic = false },
        },
    };

    static readonly Template piece = new("Plank Wall", () =>
    {
        var planks = new Arrival { fromPosition = new Vector3(0, -1.7f, 0) };
        var dust = new FxServiceSpawn { key = EffectList.Dust.Name };
        SceneObject tape = Hung("site_tape");
        SceneObject hammer = Hung("hammer", height: 0.45f, tilt: 20, turn: new Vector3(-90, 0, 90), scale: 1.5f);
        SceneObject roadSign = Hung("site_road_sign", height: 1.15f);
        SceneObject yellowSign = Hung("site_yellow_sign", height: 1.1f, tilt: -5);
        SceneObject wood = Hung("site_wood", height: 1.25f);
        SceneObject saw = Hung("saw", height: 1.1f, tilt: -30, turn: new Vector3(90, 0, 90), scale: 1.5f);
        return new SceneObject
        {
            new BuildingWall
            {
                animation = planks, fxServiceSpawn = dust, tape = tape.Get<Arrival>(), hammer = hammer.Get<Arrival>(),
                roadSign = roadSign.Get<Arrival>(), signYellow = yellowSign.Get<Arrival>(),
                wood = wood.Get<Arrival>(), saw = saw.Get<Arrival>(),
            },
            dust,
            new SceneObject("Planks") { planks, new MeshView { model = "plank_wall", isStatic = false } },
            tape, hammer, roadSign, yellowSign, wood, saw,
        };
    });

    /// <summary>Composes a thing that swings onto its nail on the outside of the planks. <paramref name="height"/> is
    /// in metres, and <paramref name="tilt"/> in degrees. Tools need a <paramref name="turn"/>, because their models
    /// point forward from a hand.</summary>
    static SceneObject Hung(string model, float height = 1, float tilt = 0, Vector3 turn = default,
        float scale = 1)
    {
        var view = new SceneObject("View", scale: scale) { new MeshView { model = model, isStatic = false } };
        view.transform.LocalEulerAngles = turn;
        var thing = new SceneObject(model, at: new Vector3(0, height, -0.15f))
        {
            new Arrival { fromPosition = new Vector3(0, 0.5f, -0.5f), fromEuler = new Vector3(0, 0, 140) }, view,
        };
        thing.transform.LocalEulerAngles = new Vector3(0, 0, tilt);
        return thing;
    }
}
