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

    public static SceneObject Round(Vector2 building, List<UpgradePanel> panels, DisableCollidersIfPlayerInside letOut)
    {
        var places = new ObjectPlacement
        {
            gridDimensions = ((int)MathF.Ceiling(building.X) + 1, (int)MathF.Ceiling(building.Y) + 2),
            objectTemplate = Piece,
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
        for (int i = 2; i < places.points.Count; i += 5)
            places.points[i].typeDecoration = TypeDecoration.Hammer;
        places.Clear();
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

    static readonly Template Piece = new("Plank Wall", () =>
    {
        var planks = new Arrival { fromPosition = new Vector3(0, -1.7f, 0) };
        var hammer = new Arrival { fromPosition = new Vector3(0, 0.5f, -0.5f), fromEuler = new Vector3(0, 0, 140) };
        var dust = new FxServiceSpawn { key = EffectList.Dust.Name };
        return new SceneObject
        {
            new BuildingWall { animation = planks, fxServiceSpawn = dust, hammer = hammer },
            dust,
            new SceneObject("Planks") { planks, new MeshView { model = "plank_wall", isStatic = false } },
            new SceneObject("Hammer", at: new Vector3(0.1f, 0.9f, -0.14f))
            {
                hammer, new MeshView { model = "hammer", isStatic = false },
            },
        };
    });
}
