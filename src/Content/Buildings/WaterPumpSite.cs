using Dunefall.Content.Items;
using Dunefall.Content.Scenery;
using Dunefall.Content.Villagers;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Places;
using Dunefall.Game.Production.Water;
using Dunefall.Game.Upgrades.Buildings;

namespace Dunefall.Content.Buildings;

/// <summary>The hand pump at the well. The hero works it until a villager takes over.</summary>
static class WaterPumpSite
{
    static readonly WaterPumpConfig pace =
        new() { name = "Water Pump Config", levels = [new(extractionTime: 4, extractionCount: 10)] };

    public static void Place(Site site, Building building)
    {
        var lever = new SceneObject("Lever", at: new Vector3(0, 2, 0))
        {
            new MeshView { model = "pump_lever", isStatic = false }
        };
        var bar = new Image();
        var timer = Ui.InWorld("Timer", new Vector3(0, 2.7f, 0), new Vector2(130, ProgressBar.Height), 0,
            new LookAtCameraAnimation(),
            StaysInSight.Told(
                ProgressBar.Compose("Bar", Anchor.Fill, default, default, bar, Palette.Teal, Palette.TealLip)));
        AudioSource pour = Sound("water_loop", loops: true);
        AudioSource hose = Sound("hose_loop", loops: true);
        AudioSource begin = Sound("pump_1");
        var end = new AudioSource { variations = AudioClips.FindAll("water_stop"), spatialBlend = 1 };
        var pump = new WaterPump
        {
            config = pace, commonItem = Item.Water, UITimer = timer, fillTimer = bar,
            waterSound = pour, hoseSound = hose, startPouringSound = begin, stopPouringSound = end,
            pipesParent = new SceneObject("Pipes").transform,
        };
        var spot = Spots.Work(SmartObjectTag.WaterPump, pump, "Pump", new Vector3(1.75f, 0, 0), yaw: 270);
        pump.workSlot = spot.Get<SmartActionObject>()!;
        // The hero can start from anywhere in front of the pump. He then steps to the lever.
        pump.workSlot.radius = 1.8f;
        pump.workSlot.alignDuration = 0.35f;
        Spots.AdmitHero(spot, () => pump.IsReady);
        spot.Add(Prop.FootMat(default));
        var swing = new WaterPumpAnimation { lever = lever.transform, pressed = new Vector3(0, 0, -26) };
        building.interactZone.Add(lever, spot, new SceneObject("Swing") { swing });
        building.sceneObject.Add(pump, timer, pour, hose, begin, end, pump.pipesParent.sceneObject);
    }

    static AudioSource Sound(string clip, bool loops = false) =>
        new() { clip = AudioClips.Find(clip), loop = loops, spatialBlend = 1 };
}
