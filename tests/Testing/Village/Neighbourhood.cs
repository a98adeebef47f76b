using System.Linq;
using Dunefall.Content;
using Dunefall.Content.Buildings;
using Dunefall.Content.Villagers;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Places;
using Dunefall.Game.Upgrades.Buildings;
using Dunefall.Game.Villagers.Homes;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Testing;

/// <summary>A small scene with all twelve villagers and five houses around a water basin, but without a hero, sand or a
/// story.</summary>
static class Neighbourhood
{
    public static void Enter(string folder, System.Action runFrame)
    {
        SceneManager.Register(new SceneBlueprint("Neighbourhood", Compose));
        Launch.Begin(folder, "Neighbourhood");
        runFrame();
        runFrame();
        foreach (var building in SceneManager.FindAll<Building>())
            building.OnCompleteUpdateVisual();
        runFrame();
        foreach (var house in SceneManager.FindAll<Dorm>())
            house.upgradePanel.BringBack(1, house.OnUpgrade);
        foreach (var one in SceneManager.FindAll<VillagerState>())
            one.AddAvailableWork(SmartObjectTag.WaterPump);
    }

    static IReadOnlyList<SceneObject> Compose()
    {
        SceneObject[] sites =
        [
            Site.HouseA.Standing(-14, 1), Site.HouseB.Standing(-14, 9), Site.HouseC.Standing(-9, -10),
            Site.HouseD.Standing(1, -12), Site.HouseE.Standing(11, -10),
            Site.WaterBasin.Standing(14, 1),
        ];
        foreach (var site in sites)
            foreach (var building in site.GetAllInChildren<Building>(includeInactive: true))
                building.buildOnStart = true;
        Villager[] people =
        [
            Villager.Mira, Villager.Bram, Villager.Joss, Villager.Tilda, Villager.Ada, Villager.Wren,
            Villager.Hugo, Villager.Nils, Villager.Edda, Villager.Sol, Villager.Pip, Villager.Gus,
        ];
        var save = new SaveService();
        var keys = new SceneSaveKeysContainer();
        return
        [
            new SceneObject("World")
            {
                new World(), sites,
                people.Select(static (one, i) => one.Coming(i % 4 * 2.5f - 4, 10 + i / 4 * 1.5f)).ToArray(),
                Spots.Walk(-4.8f, -1.5f), Spots.Walk(4.8f, -1.5f), Spots.Walk(-5, 6.5f),
                Spots.Walk(5, 6.5f), Spots.Walk(0, -5), Spots.Walk(8.6f, -1.6f),
                Spots.Stay(SmartObjectTag.Idle, "Sit", -2.4f, 5.2f, yaw: 180),
                Spots.Stay(SmartObjectTag.Idle, "Sit", 2.4f, 5.2f, yaw: 180),
                Chat.Place(-2.7f, -3.4f, yaw: 70),
            },
            LockedGarden(),
            new SceneObject("Ground", layer: Layers.Floor)
            {
                new BoxCollider { size = new Vector3(60, 1, 60), center = new Vector3(0, -0.5f, 0) },
                new NavigationSurface { size = new Vector3(50, 4, 50) },
            },
            new SceneObject("Services")
            {
                new ServiceContainer
                {
                    services = [new(new VillagerCollection(), true), new(new DormCollection(), true),
                        new(new VillageManager(), true)]
                },
            },
            new SceneObject("Registry") { new DiNodeExternal { references = [save, keys] } },
            new SceneObject("Save") { save, keys },
        ];
    }

    /// <summary>Returns a garden with walls all around it. Villagers know the spots inside, but can't get
    /// there.</summary>
    static SceneObject LockedGarden()
    {
        var garden = new SceneObject("Locked Garden", at: new Vector3(0, 0, 19))
        {
            Spots.Walk(0, 0),
            Spots.Stay(SmartObjectTag.Kitchen, "Sit", 1, 0, yaw: 180),
        };
        foreach (float side in (System.ReadOnlySpan<float>)[-3, 3])
            garden.Add(
                new SceneObject("Wall", at: new Vector3(side, 1, 0))
                {
                    new BoxCollider { size = new Vector3(0.5f, 2, 6.5f) }
                },
                new SceneObject("Wall", at: new Vector3(0, 1, side))
                {
                    new BoxCollider { size = new Vector3(6.5f, 2, 0.5f) }
                });
        return garden;
    }
}
