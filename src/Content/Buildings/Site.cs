using System;
using System.Numerics;
using Dunefall.Content.Items;
using Dunefall.Content.Recipes;
using Dunefall.Game.Production.Water;
using Dunefall.Game.Upgrades.Buildings;
using Dunefall.Game.Upgrades.Panels;
using Dunefall.Game.Upgrades.Recipes;

namespace Dunefall.Content.Buildings;

/// Everything that the hero has built: pegs and ropes until he has paid, planks while it is made, and then the thing
/// itself. A few lines are all that a new one needs. See docs/add-a-building.md.
public sealed partial record Site
{
    public static readonly Site
        ToolBench = new()
        {
            name = "Tool Bench", panel = UPEnumType.BenchPickaxe, price = Recipe.ToolBench,
            looks = ["tool_bench"], size = new(3, 1.4f),
            use = (site, bench) => bench.interactZone.Add(Bench.For(site, Tool.Pickaxe, UPEnumType.Pickaxe, Recipe.Pickaxe)),
        },
        VacuumBench = new()
        {
            name = "Vacuum Bench", panel = UPEnumType.BenchHoover, price = Recipe.VacuumBench,
            looks = ["vacuum_bench"], size = new(2.6f, 1.2f),
            use = (site, bench) => bench.interactZone.Add(Bench.For(site, Tool.Hoover, UPEnumType.Hoover, Recipe.Vacuum, BenchType.VG)),
        },
        HouseA = Home("House A", UPEnumType.DormA, "house", Recipe.HouseA, Recipe.HouseARooms),
        HouseB = Home("House B", UPEnumType.DormB, "home_b", Recipe.HouseB, Recipe.HouseBRooms),
        HouseC = Home("House C", UPEnumType.DormC, "home_c", Recipe.HouseC, Recipe.HouseCRooms),
        HouseD = Home("House D", UPEnumType.DormD, "home_d", Recipe.HouseD, Recipe.HouseDRooms),
        HouseE = Home("House E", UPEnumType.DormE, "home_e", Recipe.HouseE, Recipe.HouseERooms),
        WaterBasin = new()
        {
            name = "Water Basin", panel = UPEnumType.WaterCollector, price = Recipe.WaterBasin,
            looks = ["basin_1", "basin_2", "basin_3", "basin_4"], size = new(4.4f, 4.4f), isRound = true, use = Basin.Fill,
        },
        WaterFilter = new() { name = "Water Filter", panel = UPEnumType.WaterFilter, price = Recipe.WaterFilter, looks = ["filter"], size = new(1.4f, 1.4f), isRound = true },
        Kitchen = new()
        {
            name = "Kitchen", panel = UPEnumType.Kitchen, price = Recipe.Kitchen, looks = ["kitchen_1", "kitchen_2", "kitchen_3", "kitchen_4"], size = new(5, 3.8f), use = Cookhouse.Furnish,
            // The oven, the counter and the pot: one walks between them.
            blocks = [new(-1.4f, 0.3f, 2.2f, 3), new(1.2f, 1.3f, 2.6f, 1), new(0.95f, -1, 1.3f, 1.3f)],
        },
        Glassworks = new()
        {
            name = "Glassworks", panel = UPEnumType.Factory, price = Recipe.Glassworks, looks = ["glassworks_1", "glassworks_2", "glassworks_3"], size = new(4.7f, 3.4f), use = Furnace.Light,
        },
        CornBedA = Field("Corn Bed A", UPEnumType.BedCornA, Recipe.CornBedA, Recipe.CornBedARows),
        CornBedB = Field("Corn Bed B", UPEnumType.BedCornB, Recipe.CornBedB, Recipe.CornBedBRows),
        CornPipe = new() { name = "Corn Pipe", shownAs = "Pipe", panel = UPEnumType.None, price = Recipe.CornPipe, looks = ["pipe"], size = new(0.8f, 2) },
        WaterPump = new() { name = "Water Pump", panel = UPEnumType.WaterPump, price = Recipe.WaterPump, looks = ["pump"], size = new(1.8f, 1.4f), use = Pump.Place };

    /// Its key in saves, which never changes, and what players call it unless it is shown as something else.
    public required string name { get; init; }
    public string? shownAs { get; init; }

    /// By which the story and locks ask how far it is.
    public required UPEnumType panel { get; init; }
    public required UpgradeRecipe price { get; init; }

    /// Its model at each level.
    public required string[] looks { get; init; }

    /// Metres from left to right and from front to back.
    public required Vector2 size { get; init; }

    /// Nobody gets stuck at its corners.
    public bool isRound { get; init; }

    /// What nobody walks through, as x, z, width and depth; the whole place unless told otherwise.
    public Vector4[]? blocks { get; init; }

    /// Adds what can be done there: looks, colliders and panels to the building's <see cref="Building.interactZone"/>,
    /// which is off until it stands and while it grows; machines and piles to its object, where they go on working.
    public Action<Site, Building>? use { get; init; }

    static Site Field(string name, UPEnumType panel, UpgradeRecipe price, UpgradeRecipe rows) => new()
    {
        name = name, shownAs = "Corn Bed", panel = panel, price = price, looks = ["bed"], size = new(6, 6), blocks = [], use = (site, bed) => Bed.Plant(site, bed, rows, Crop.Corn),
    };

    static Site Home(string name, UPEnumType panel, string look, UpgradeRecipe price, UpgradeRecipe rooms) => new()
    {
        name = name, shownAs = "House", panel = panel, price = price, looks = [look + "_1", look + "_2", look + "_3"], size = new(3.6f, 3),
        use = (site, house) => House.Furnish(site, house, rooms),
    };
}
