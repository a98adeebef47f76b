using Dunefall.Content.Scenery;

namespace Dunefall.Content.Journeys.Ranch;

/// <summary>The scenery of the ranch's cells. Positions are relative to the middle of the cell. Sand, chests, keys and
/// everything that can be mined are added by the level.</summary>
public static class RanchCells
{
    /// <summary>The cell where the hero arrives.</summary>
    public static SceneObject Camp(bool isBuried = true) => new("Ranch Camp")
    {
        CellGround.Camp(isBuried), Corners(), Small(),
        Prop.Round("signpost", 6.6f, -8.4f, 0.3f), Prop.Round("cactus", 8.2f, -0.6f, 0.5f),
        Prop.Plain("dry_bush", -8.6f, -1.6f), Prop.Plain("agave", 8.4f, 6.2f), Prop.Plain("dry_bush", 2.8f, 9, yaw: 40),
    };

    /// <summary>The cell with the sieve, south of the gate.</summary>
    public static SceneObject Passage() => new("Ranch Passage")
    {
        CellGround.Passage(), Corners(), Small(),
        Prop.Block("trough_dry", 3.4f, -6.4f, new Vector3(2, 0.7f, 0.8f)), RanchThings.Hay(4, -8.4f, 110),
        Prop.Plain("dry_bush", -8.2f, -8.4f), Prop.Plain("agave", 9, -1.6f),
    };

    /// <summary>The cell with broken carts, and a fence around something worth taking.</summary>
    public static SceneObject Scrap() => new("Ranch Scrap")
    {
        CellGround.Scrap(), Corners(), Small(),
        Prop.Round("anvil", 1.6f, -2, 0.35f),
        Prop.Round("cart_wheel", 8.8f, -1.9f, 0.35f, yaw: 60), Prop.Plain("dry_bush", -8.8f, 1.6f),
    };

    /// <summary>The cell with the great dune. A hay wagon is buried under its sand.</summary>
    public static SceneObject Dune() =>
        new("Ranch Dune") { CellGround.Dune(), Small(), Prop.Round("hay_wagon", 0, 0.8f, 1.5f, yaw: 115) };

    /// <summary>The cell with trees, and a hedge of thorns whose only gap is blocked by a trunk.</summary>
    public static SceneObject Grove() => new("Ranch Grove")
    {
        CellGround.Grove(), Corners(), Small(), Hedge(-7, 2.2f, -7.3f, 7.4f),
        Hedge(-4.2f, 2.2f, -3.9f, 7.4f), Hedge(-7.3f, 7.4f, -3.9f, 7.4f),
        Prop.Plain("agave", -1.8f, 6.6f), Prop.Plain("dry_bush", 9, -1.8f), Animal.Crows(3.4f, -2.2f),
    };

    /// <summary>Places of the engines in the wreck cell. They broke down all over the field.</summary>
    public static readonly Vector2[] Engines =
        [new(-3.6f, 0.2f), new(-7.4f, 2.2f), new(4.6f, 0.6f), new(-6.4f, -7.2f), new(3.4f, -7.4f), new(7.6f, -7)];

    public static SceneObject Wreck() => new("Ranch Wreck")
    {
        CellGround.Wreck(), Corners(), Small(),
        Prop.Round("cart_wheel", 1.9f, -9, 0.35f, yaw: 20), Prop.Plain("dry_bush", -8.8f, 8.2f),
        Prop.Plain("dry_bush", 1.6f, 8.9f, yaw: 80),
    };

    /// <summary>The fence at the end of the level, along the south edge of the cell behind it. Things that the wind
    /// carries are caught there.</summary>
    public static SceneObject Border() => new("Ranch Border")
    {
        RanchThings.Fence(-10, -10, 0, -10), RanchThings.Fence(0, -10, 10, -10, isBroken: true),
        Strewn.Over(-7.6f, -10.9f, 7.6f, -10.4f, 11, "dry_bush", "tuft_2", "agave", "corn_dry", "tuft_1", "corn_dry"),
    };

    /// <summary>The desert that the player sees behind the fence. Each number gives another view.</summary>
    public static SceneObject Beyond(int number) => HalfBuried.Cell("Ranch Desert", number,
    [
        ("map_mesa_1", -1), ("dry_tree", -0.8f), ("cactus", -0.3f),
        ("hay_wagon", -0.9f), ("map_mesa_2", -0.8f), ("fence_broken", -0.5f),
        ("dry_tree", -0.7f), ("windmill_wheel", 0), ("cactus", -0.2f),
        ("silo", -4.6f), ("agave", -0.2f), ("broken_cart", -0.5f),
    ]);

    static SceneObject Hedge(float fromX, float fromZ, float toX, float toZ) =>
        Fence.Between(fromX, fromZ, toX, toZ, "thorn_hedge", "thorn_hedge");

    static SceneObject Corners()
    {
        const float cornerMetres = 9.1f;
        return new("Corners")
        {
            Stones(-cornerMetres, -cornerMetres), Stones(cornerMetres, -cornerMetres),
            Stones(-cornerMetres, cornerMetres), Stones(cornerMetres, cornerMetres)
        };
    }

    static SceneObject Stones(float x, float z) =>
        Prop.Round("boulder_2", x, z, 0.7f, yaw: x * 31 + z * 17, scale: 0.8f);

    static SceneObject Small() => Strewn.Over(-9, -9, 9, 9, 26, "tuft_1", "shards_2", "tuft_1", "shards_1", "tuft_2");
}
