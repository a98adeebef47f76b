using Dunefall.Content.Items;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Sound;
using Dunefall.Game.Motion.Playing;
using Dunefall.Game.Player.Sand;
using Dunefall.Game.Player.View;

namespace Dunefall.Content.People;

/// <summary>Lets the hero clear sand with his vacuum: he walks into the sand, and it disappears in front of
/// him.</summary>
static class HeroVacuum
{
    /// <summary>Metres from the hero's feet to the middle of the area that he clears. The sand there is gone before he
    /// reaches it.</summary>
    const float BrushMetres = 0.62f;

    /// <summary>Seconds for which the camera stays close after the hero has stopped digging, so that it doesn't move
    /// away between two patches of sand.</summary>
    const float SecondsToLinger = 1.6f;

    public static void AddTo(SceneObject figure)
    {
        var brush = new Player_SandBrush { brushSolid = 0.7f, brushRadius = 1.3f, thresholdActivateFillProcess = 20 };
        var areas = new VaccumGunAreaTrigger();
        var nearSand = new SandPlaneClosestTrigger { radius = 0.8f };
        var digging = new SceneObject("Digging", active: false)
        {
            new AnimatorSwitch { key = HeroAnimations.Digs },
            new CameraPreset
            {
                preset = CameraViews.Dig, uprightPreset = CameraViews.DigUpright, linger = SecondsToLinger
            },
        };
        var work = new Player_DiggingSand
        {
            requiredTool = Tool.Hoover, requiredRewardTool = Lent.SuperHoover,
            collectedResource = Item.Sand, brush = brush, vgAreaTrigger = areas,
            diggindStateEffects = digging, mudFlowTemplate = mudFlow,
            useEnergy = false, useResourceCapacity = true, clearSlotWhenDone = false, durationCheckToHide = 0.15f,
        };
        var vacuum = new SceneObject("Vacuum", layer: Layers.Trigger)
        {
            work,
            new OverheatingAnimationController(),
            digging,
            HeroDisplay.Compose(nearSand),
            Pack(figure),
            new SceneObject("Brush", at: new Vector3(0, 0, BrushMetres)) { brush },
            new SceneObject("Sand Sensor", at: new Vector3(0, 0.7f, 0), layer: Layers.Trigger)
            {
                new SphereCollider { radius = 0.7f, isTrigger = true },
                new Player_SandRequireBehaviour { PopupOffsetY = 3 },
                nearSand,
                areas,
            },
            new SceneObject("Pay", at: new Vector3(0, 0.4f, 2))
            {
                new CollectResource { dropResource = Item.Sand, brush = brush, pickUpAnimation = PickUp.DrawnIn },
            },
        };
        AddSounds(vacuum);
        figure.Add(vacuum);
    }

    static void AddSounds(SceneObject vacuum)
    {
        vacuum.Add(new VacuumSound
        {
            hum = AudioClips.Find("vacuum_loop"), superHum = AudioClips.Find("super_loop"),
            start = Sound("vacuum_start"), motor = Sound("vacuum_loop", loops: true), stop = Sound("vacuum_stop"),
            hiss = Sound("vacuum_sand_loop", loops: true), cough = Sound("vacuum_full"),
        });

        AudioSource Sound(string clip, bool loops = false)
        {
            var source = new AudioSource { clip = AudioClips.Find(clip), loop = loops };
            vacuum.Add(source);
            return source;
        }
    }

    static SceneObject Pack(SceneObject figure)
    {
        var sand = new SceneObject("Sand", at: new Vector3(0, -0.16f, -0.28f))
        {
            new MeshView { model = "pack_sand", isStatic = false }
        };
        return new SceneObject("Pack")
        {
            new BoneFollower { bone = "back" },
            new VacuumPack { figure = figure.Get<PeopleView>()!, sand = sand.transform },
            sand,
        };
    }

    static readonly Template mudFlow = new("Mud Flow", () =>
    {
        var flow = new VacuumStream { reach = 1.15f };
        return new SceneObject
        {
            new Player_MudFlowAnimation { graphic = flow },
            new MudFlow { stream = flow },
            new SceneObject("Hand")
            {
                new BoneFollower { bone = "tool_r" }, new SceneObject("Mouth", at: new Vector3(0, 0, 0.8f)) { flow }
            },
        };
    });
}
