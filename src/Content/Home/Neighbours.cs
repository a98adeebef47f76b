using Dunefall.Content.Buildings;
using Dunefall.Content.Items;
using Dunefall.Content.Mining;
using Dunefall.Content.Villagers;
using Dunefall.Game.Places;
using Dunefall.Game.Villagers.Homes;

namespace Dunefall.Content.Home;

/// <summary>What the villagers need on the green: houses in the west, water in the east, and places to meet around the
/// tree. Two villagers are trapped here.</summary>
public static class Neighbours
{
    public static SceneObject Compose() => new("Neighbours")
    {
        new TurnsOutdoors(),

        // The entrance is south of the tree, because the tree's crown hides what stands behind it.
        Entrance.Standing("Village Entrance", 0, -7.2f),

        Site.HouseA.Standing(-14, 1),
        Villager.Mira.Trapped(-9.5f, 5, yaw: 180, Mineable.Beams.Standing("Mira", -9.5f, 4.6f, yaw: 20)),

        Site.WaterBasin.Standing(14, 1),
        Villager.Bram.Trapped(9.5f, 12, yaw: 180, Mineable.FallenWall.Standing("Bram", 9.5f, 11.4f, yaw: 50)),

        Site.HouseB.Standing(-14, 10.8f),
        Site.Kitchen.Standing(-6.5f, 10.5f),
        Site.TomatoShop.Standing(4.5f, 8.5f),

        MarketStallSite.Standing("Market Stall", -12, -8, yaw: 270), Peddler.Standing(5.4f, -3.4f),

        // Places to walk, to sit and to chat around the tree.
        Spots.Walk(-4.8f, -1.5f), Spots.Walk(4.8f, -1.5f), Spots.Walk(-5, 6.5f), Spots.Walk(5, 6.5f),
        Spots.Walk(0, -5), Spots.Walk(0, 8.5f), Spots.Walk(-9, -2.2f), Spots.Walk(8.6f, -1.6f),
        Spots.Bench(-9.6f, -4.1f, yaw: 8), Spots.Bench(9.1f, -3.9f, yaw: 4),
        Spots.Bench(10.2f, 8.7f, yaw: -20), Spots.Bench(2.6f, 5.1f, yaw: -10),
        Chat.Place(-2.7f, -3.4f, yaw: 70),
        Sweeping(-11.2f, -3, yaw: 200), Sweeping(8.7f, 4.7f, yaw: 170),
    };

    /// <summary>Returns a spot where a villager sweeps the ground and whistles a tune in between.</summary>
    static SceneObject Sweeping(float x, float z, float yaw) =>
        Spots.Stay(SmartObjectTag.FarmIdle, x, z, yaw, ("Sweep", 14, [Held.Broom]), ("Whistle", 5, []),
            ("Sweep", 10, [Held.Broom]));
}
