using Dunefall.Content.Items;
using Dunefall.Content.Scenery;

namespace Dunefall.Content.Home;

/// <summary>The sand that the hero clears in the village. The sand of each of the last two quarters just fits into his
/// bag, so that he never has to leave the last heap to empty it.</summary>
public static class HomeSand
{
    public static SceneObject Compose(Quarters quarters) => new("Sand")
    {
        new SandField
        {
            name = "Sand Yard", x = 0, z = -18, width = 16, depth = 12,
            sand = 20, finds = [Item.Coin, Item.Wood, Item.Stone], buries = false,
            walls = SandField.Side.North, clearings = [new(-3.2f, -11.4f, 3.2f, -11.4f, 1.1f)],
            // The negative drift is a dip in the sand: it leaves the lid of the chest uncovered.
            drifts = [(new(-8, -11.5f, -4, -11.5f, 3), 0.5f), (new(4, -11.5f, 8, -11.5f, 3), 0.5f),
                (new(0.5f, -21.3f, 0.5f, -21, 1.7f), -0.9f)],
        }.Compose(),
        new SandField
        {
            name = "Sand Green", x = 0, z = -6, width = 14, depth = 9,
            sand = 24, finds = [Item.Coin, Item.Wood], zone = quarters.Green,
            drifts = [(new(-6.3f, -8, -6.3f, -6, 1.6f), 0.5f), (new(6.3f, -8, 6.3f, -6, 1.6f), 0.5f)],
        }.Compose(),
        new SandField
        {
            name = "Sand West", x = -12, z = 5, width = 10, depth = 18, sand = 30,
            finds = [Item.Coin, Item.Stone, Item.Wood], zone = quarters.Green,
            walls = SandField.Side.West, drifts = [(new(-17, -4, -17, 14, 3), 0.5f)],
        }.Compose(),
        new SandField
        {
            name = "Sand East", x = 12, z = 5, width = 10, depth = 18, vacuum = 2, weight = 2,
            sand = 40, finds = [Item.Coin, Item.Wood, Item.Stone], zone = quarters.Green,
            walls = SandField.Side.East, drifts = [(new(17, -4, 17, 14, 3), 0.5f)],
        }.Compose(),
        new SandField
        {
            name = "Sand Field", x = 28, z = 0, width = 20, depth = 22, vacuum = 2,
            weight = 2, sand = 80, finds = [Item.Coin, Item.Wood], zone = quarters.Fields,
            walls = SandField.Side.East | SandField.Side.North, clearings = [new(18, -7, 21, -7, 1.8f)],
        }.Compose(),
        new SandField
        {
            name = "Sand Works", x = -31.5f, z = 0, width = 14, depth = 20, vacuum = 3, weight = 3,
            sand = 88, finds = [Item.Coin, Item.Iron], zone = quarters.Works, walls = SandField.Side.West,
        }.Compose(),
        new SandField
        {
            name = "Sand Heights", x = 0, z = 24, width = 28, depth = 14, vacuum = 3, weight = 3, sand = 88,
            finds = [Item.Coin, Item.Stone, Item.Iron], zone = quarters.Heights, walls = SandField.Side.North,
            clearings = [new(0, 15, 0, 18.5f, 1.8f)],
        }.Compose(),
    };
}
