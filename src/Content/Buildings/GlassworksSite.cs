using Dunefall.Content.Effects;
using Dunefall.Content.Items;
using Dunefall.Content.Machines;
using Dunefall.Content.Panels;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Production;
using Dunefall.Game.Upgrades.Buildings;

namespace Dunefall.Content.Buildings;

/// <summary>The glassworks, which melts sand into glass, faster at each level.</summary>
static class GlassworksSite
{
    /// <summary>Seconds for a pane of glass at each level.</summary>
    static readonly float[] secondsPerPane = [4, 2.5f, 1.7f];

    public static void Light(Site site, Building works)
    {
        var mouth = new Vector3(-1.2f, 1.3f, -0.9f);
        var front = new Vector3(-0.6f, 0, -1.7f);
        var sand = Pile.Inside(site.Name, mouth, Storage.GlassworksSand.levels[0], front);
        var glass = Pile.Out(site.Name, new Vector3(1.6f, 0, -2.9f), new Cell(4, 15, 1));
        sand.cargoResourceType = Item.Sand;
        glass.cargoResourceType = Item.Glass;
        sand.config = Storage.GlassworksSand;
        glass.config = Storage.GlassworksGlass;
        SceneObject top = new("Belt Top", at: new Vector3(0.4f, 1, -0.8f));
        SceneObject end = new("Belt End", at: new Vector3(1.3f, 0.5f, -1.9f));
        AudioSource roar = Sound("glass_loop");
        AudioSource belt = Sound("belt_loop");
        var smoke = new ParticleEffect { kind = EffectList.Smoke, loop = true, playOnEnable = false };
        var factory = new ResourcesFactory
        {
            input = new() { resource = Item.Sand, cargo = sand, movePoint = sand.factoryLoad! },
            output = new() { resource = Item.Glass, cargo = glass, movePoint = end.transform },
            craftSettings = new() { baseValue = 1 / secondsPerPane[0] }, needResourceInput = true,
            craftOutOfScene = true,
            startPoint = top.transform, endPoint = end.transform, moveSpeed = 1.6f, viewScale = 0.8f,
        };
        factory.onCraftStarted += () => { roar.Play(); belt.Play(); smoke.Play(); };
        factory.onCraftCompleted += () => { roar.Stop(); belt.Stop(); smoke.Stop(); };
        factory.uiProgress = MachineDisplay.Progress(factory, mouth + new Vector3(0, 1.5f, 0));

        int level = 0;
        Growth.Add(site, works, () =>
        {
            // A table can change the base speed, so later levels multiply it.
            factory.craftSettings.multiplier = secondsPerPane[0] / secondsPerPane[++level];
            sand.config.LevelUp(sand);
            glass.config.LevelUp(glass);
        }).Settings.additionalInfos.Add(new Gains(Gains.Room(glass)));
        works.builtZone.Add(sand.sceneObject, glass.sceneObject);
        works.sceneObject.Add(factory, new FactoryBase { resourcesFactory = factory, building = works }, roar, belt,
            top, end, factory.uiProgress,
            new ResourceFinder { mineResources = [Item.Glass], maker = factory, spot = () => sand.Spot },
            new SceneObject("Smoke", at: new Vector3(-0.9f, 4, 0.4f)) { smoke },
            new TemplateSaveKeysContainer { keys = { [factory] = site.Name + " Furnace" } });
    }

    static AudioSource Sound(string clip) => new() { clip = AudioClips.Find(clip), loop = true, spatialBlend = 1 };
}
