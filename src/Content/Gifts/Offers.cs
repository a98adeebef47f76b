using Dunefall.Content.Items;
using Dunefall.Game.Gifts.Rewards;

namespace Dunefall.Content.Gifts;

/// <summary>The gifts that lie in the sand: tools and vehicles for a while, and gold chests.</summary>
public static class Offers
{
    /// <summary>Composes the gifts beside the streets of the village. The story makes them appear. The monowheel
    /// follows once the player can build one.</summary>
    public static SceneObject Compose()
    {
        var monowheel = Monowheel(-21.3f, -9.3f);
        monowheel.SetActive(false);
        return new("Offers", active: false)
        {
            SuperPickaxe(6, -14.4f), SuperHoover(8, -25), monowheel,
            GoldChest("Gold Chest Yard", -5, -17.5f),
            GoldChest("Gold Chest Green", -4.9f, 1.3f),
            GoldChest("Gold Chest Works", -19, 8.5f),
            GoldChest("Gold Chest Heights", 3, 19),
        };
    }

    public static SceneObject Monowheel(float x, float z) =>
        LentThing.Standing(Lent.Monowheel, GameplayRewardType.Monowheel, x, z, "i_monowheel",
            at: new Vector3(0, -0.4f, 0), pose: new Vector3(0, 0, 14), scale: 1.25f, isShownOff: false);

    public static SceneObject SuperPickaxe(float x, float z) =>
        LentThing.Standing(Lent.SuperPickaxe, GameplayRewardType.SuperPickaxe, x, z, "super_pickaxe",
            at: new Vector3(0, -0.1f, -0.3f), pose: new Vector3(-55, 0, 0), scale: 1.4f);

    public static SceneObject GoldChest(string name, float x, float z) => GoldChestPlace.Standing(name, x, z);

    public static SceneObject SuperHoover(float x, float z) =>
        LentThing.Standing(Lent.SuperHoover, GameplayRewardType.SuperHoover, x, z, "super_hoover",
            at: new Vector3(0, 0, -0.3f), pose: new Vector3(-40, 0, 0), scale: 1.3f);
}
