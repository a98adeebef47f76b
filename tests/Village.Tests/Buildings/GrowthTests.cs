/*
 * Tests what changes when a building reaches a later level: its values, prices, speed and reports,
 * and who may use it meanwhile. SetLevel puts a level in place directly, while Buy and DebugBuy
 * start a growth that takes time, during which planks surround the building. Tests of that time
 * either wait until the panel is done or end it with FullSkip on the panel's timer. Kitchen, basin
 * and glassworks are looked up again after a restart, since the old objects belong to the previous
 * village.
 */
using System.Linq;
using Dunefall.Content.Items;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Running;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Places;
using Dunefall.Game.Production;
using Dunefall.Game.Production.Food;
using Dunefall.Game.Production.Water;
using Dunefall.Game.Remote;
using Dunefall.Game.Upgrades.Buildings;
using Dunefall.Game.Upgrades.Panels;
using Xunit;

namespace Dunefall.Village.Tests.Buildings;

public sealed class GrowthTests : InStory
{
    /// <summary>
    /// Each row lists the lines of the popup as pairs of old and new: "1 2, 30 60" stands for two
    /// lines, one going from 1 to 2 and one from 30 to 60.
    /// </summary>
    [Theory]
    [InlineData("House B Rooms", "1 2, 30 60")]
    [InlineData("Kitchen Stoves", "1 2, 10 15, 40 60")]
    [InlineData("Water Basin Rings", "2 3, 60 90, 50 80")]
    [InlineData("Tomato Shop Shelves", "1 2, 20 40, 80 160")]
    [InlineData("Glassworks Stacks", "1 2, 20 40")]
    public void A_larger_building_tells_its_old_and_its_new_values_after_other_news(string rooms, string values)
    {
        Begin("free");
        BeRich();
        Bag.Add(Item.Lantern, 10);
        Go(Panel(rooms).transform.Position);
        Panel(rooms).Buy();
        // The growth may take up to 200 s, and at 20 frames per second that is at most 4000 frames
        // to compute.
        stage.Clock.framesPerSecond = 20;
        stage.RunUntil(() => !Panel(rooms).IsProcessUpdate, seconds: 200);
        // The other message is sent before the popup can appear, so the popup has to wait its
        // turn. The ribbon must be gone by the time it shows.
        UIRibbon.Tell("Other news");
        var ribbon = UIManager.GetModule<UIRibbon>()!;
        var popup = UIManager.GetModule<UP_Popup>()!;
        stage.RunUntil(() => popup.IsShowed, seconds: 20);
        Assert.False(ribbon.sceneObject.ActiveSelf);
        Assert.Equal(values, string.Join(", ", popup.GetAllInChildren<UP_PopupSlot>()
            .Select(static line => $"{line.oldValue.text} {line.newValue.text}")));
    }

    [Fact]
    public void Soup_and_water_cost_more_at_each_level()
    {
        Begin("basin");
        var prices = new List<(int soup, int drink)>();
        for (int level = 0; level < 4; level++)
        {
            Panel("Kitchen Stoves").SetLevel(level, isUpgrade: true);
            Panel("Water Basin Rings").SetLevel(level, isUpgrade: true);
            prices.Add((SceneManager.Find<Kitchen>()!.EatPrice, SceneManager.Find<WaterCollector>()!.PriceWater));
        }
        // Soup costs 4 and 2 more per level, a drink 2 and 1 more per level, so level 3 gives 10
        // and 5.
        Assert.Equal([(4, 2), (6, 3), (8, 4), (10, 5)], prices);
    }

    [Fact]
    public void Water_spreads_over_the_dry_floor_of_the_basin_and_leaves_it_bit_by_bit()
    {
        const float mostMetresInAFrame = 1;
        const int littleWater = 6;
        Begin("free");
        var basin = SceneManager.Find<WaterCollector>()!;
        var surface = basin.GetAllInChildren<MeshView>(includeInactive: true).Single(one => one.model == "basin_water");
        // AddWaterCount also takes negative numbers, so adding minus the present count empties the
        // basin, whatever the story left in it.
        Change(-basin.WaterCargoCount);
        Assert.Equal(0, Width());
        Change(basin.GetCurrentLevelLimit());
        float full = Width();
        Assert.True(full > 3);
        // A little water covers the floor of the largest basin, too, so its fountain seldom falls on dry ground.
        Change(littleWater - basin.WaterCargoCount);
        // 6 drops must cover the floor as widely as a full basin does. The width therefore says
        // only whether there is water, not how much.
        Assert.Equal(full, Width(), 0.01f);
        Change(-basin.WaterCargoCount);
        Assert.Equal(0, Width());

        // A surface that is switched off counts as 0 m wide, so hiding it abruptly would show up
        // as a jump.
        float Width() => surface.IsActiveAndEnabled ? surface.Bounds.Size.X : 0;

        // The width is read before the water changes and again after each of 200 frames, and each
        // is compared with the one before. A jump made by AddWaterCount itself is thus caught in
        // the first round.
        void Change(int drops)
        {
            float before = Width();
            basin.AddWaterCount(drops);
            for (int frame = 0; frame < 200; frame++, before = Width())
            {
                stage.Frames();
                Assert.InRange(Width(), before - mostMetresInAFrame, before + mostMetresInAFrame);
            }
        }
    }

    [Theory]
    [InlineData("Kitchen Stoves", "Kitchen Out", "Soup", SmartObjectTag.Kitchen)]
    [InlineData("Water Basin Rings", "Water Basin Water In", "Water", SmartObjectTag.WaterPump)]
    public void A_full_place_that_grows_can_be_used_at_once(string rooms, string pile, string goods,
        SmartObjectTag work)
    {
        Begin("free");
        Fill("Kitchen In", Item.Corn);
        // The goods arrive as a name, because an attribute can only hold constants and not an
        // item.
        Fill(pile, (CommonItem)Item.Root.GetItem(goods)!);
        stage.Run(0.5);
        // With its output full the place must turn away both the player and a villager. Without
        // this check, the result after the new level would prove nothing.
        Assert.Equal((false, false), (IsOpenFor(SmartActionActorTag.Player),
            IsOpenFor(SmartActionActorTag.Villager_Boy)));
        Panel(rooms).SetLevel(Panel(rooms).CurrentLevel + 1, isUpgrade: true);
        stage.Frames();
        Assert.Equal((true, true), (IsOpenFor(SmartActionActorTag.Player),
            IsOpenFor(SmartActionActorTag.Villager_Boy)));

        // One open spot is enough for true, so false means that every spot for this work refuses
        // the actor.
        bool IsOpenFor(SmartActionActorTag who) => SceneManager.FindAll<SmartActionObject>()
            .Exists(spot => spot.tag == work && spot.IsActorFilterPassed(who));
    }

    /// <summary>All buildings grow at the same time.</summary>
    [Fact]
    public void Nobody_can_use_what_lies_inside_the_planks_until_the_building_has_grown()
    {
        Begin("free");
        // The spots are copied into an array at once. The method is lazy, and a kept query would
        // run again later and describe the village at that time.
        string[] before = [.. UsedInsideThePlanks()];
        Assert.NotEmpty(before);
        foreach (var panel in LaterPanels())
            panel.DebugBuy();
        stage.Run(1);
        Assert.Empty(UsedInsideThePlanks());

        // The restart happens in the middle of the growth, so the spots must stay closed in the
        // loaded village, too.
        Restart();
        Assert.Empty(UsedInsideThePlanks());
        foreach (var panel in LaterPanels())
            panel.Up_Timer!.ProcessTimer.FullSkip();
        stage.Run(1);
        // The same spots must be back in the same order, so none is lost and none is added.
        Assert.Equal(before, UsedInsideThePlanks());
        Assert.Empty(stage.Problems);

        static IEnumerable<UpgradePanel> LaterPanels() => Fences.SelectMany(static fence => fence.panels)
            .Where(static panel => panel.sceneObject.IsActive && !panel.IsMaxLevel);
    }

    /// <summary>The planks of all buildings that have several levels.</summary>
    static IEnumerable<BuildingWallsHolder> Fences =>
        SceneManager.FindAll<BuildingWallsHolder>().Where(static fence => fence.panels.Count > 1);

    /// <summary>Returns the spots within the planks of any building, or so close to them that somebody there would
    /// stand in the planks.</summary>
    static IEnumerable<string> UsedInsideThePlanks()
    {
        const float elbows = 0.3f;
        foreach (var fence in Fences)
            foreach (var spot in SceneManager.FindAll<SmartActionObject>())
            {
                var (width, depth) = fence.objectPlacement.GridDimensions;
                // The spot is measured in the fence's own directions, so turned buildings work as
                // well. Abs folds the four quarters into one, so a single comparison per axis is
                // enough.
                var away = Vector3.Abs(fence.transform.InversePoint(spot.transform.Position));
                // A grid of 6 by 6 counts spots up to 3 + 0.3 = 3.3 m to each side, but only up to
                // 3 - 1 + 0.3 = 2.3 m along its depth.
                if (away.X < width / 2f + elbows && away.Z < depth / 2f - 1 + elbows)
                    yield return spot.sceneObject.Path;
            }
    }

    [Theory]
    [InlineData("Hero"), InlineData("Bram")]
    public void A_cook_leaves_the_kitchen_while_it_grows_and_can_cook_again_afterwards(string name)
    {
        Begin("free");
        var kitchen = SceneManager.Find<Kitchen>()!;
        var cook = name == "Hero" ? player.Hero : Find(name);
        Fill("Kitchen In", Item.Corn);
        // Only the hero has to be placed at the stove. A villager must find the way there by
        // himself, hence the long wait.
        if (name == "Hero")
            Go(kitchen.CookSlot.Position);
        // Both are required: the spot must belong to this very cook, and the kitchen must count
        // him as cooking.
        stage.RunUntil(() => kitchen.cookSO.Actor == cook && kitchen.HasCook, seconds: 60);
        Panel("Kitchen Stoves").DebugBuy();
        stage.Run(4);
        Assert.False(kitchen.HasCook);
        for (int second = 0; second < 20; second++)
        {
            Live(1);
            // Being sent away once isn't enough, so the distance is checked each second to catch a
            // cook who comes back during the growth.
            Assert.True(Vector3.Distance(cook.transform.Position, kitchen.CookSlot.Position) > 2, $"after {second} s");
        }

        Panel("Kitchen Stoves").Up_Timer!.ProcessTimer.FullSkip();
        stage.Run(1);
        if (name == "Hero")
            Go(kitchen.CookSlot.Position);
        stage.RunUntil(() => kitchen.cookSO.Actor == cook && kitchen.HasCook, seconds: 60);
    }

    /// <summary>Without a table, the glassworks needs 4 seconds for a pane of glass, and 2.5 at its second
    /// level.</summary>
    [Theory]
    [InlineData(null, 0.25f, 0.4f), InlineData("0.5", 0.5f, 0.8f)]
    public void A_table_changes_the_speed_of_the_glassworks_at_every_level(string? table, float first, float second)
    {
        SetTable();
        Testing.Village.Enter(folder);
        stage.Run(1);
        Panel("Glassworks").SetLevel(1, isUpgrade: true);
        // The speed is in panes per second: 4 s for a pane are 0.25, and 2.5 s are 0.4. The second
        // level is 1.6 times as fast, and a table value of 0.5 becomes 0.8 in the same way.
        Assert.Equal(first, Furnace.CraftSpeed, 1e-3f);
        Panel("Glassworks Stacks").SetLevel(1, isUpgrade: true);
        Assert.Equal(second, Furnace.CraftSpeed, 1e-3f);

        Save();
        // SetTable clears the process state, so the table has to be given again before each start
        // and can't come from the one before.
        SetTable();
        Testing.Village.Enter(folder);
        stage.Run(1);
        Assert.Equal(second, Furnace.CraftSpeed, 1e-3f);
        // Making one pane shows that the machine still works at this speed after the restart,
        // beyond reporting it.
        Pile("Glassworks In").GenerateResources(Item.Sand, 1);
        stage.RunUntil(static () => Pile("Glassworks Out").count == 1);

        void SetTable()
        {
            ProcessState.Reset();
            // Null leaves the settings as the reset made them. The space between the last two
            // braces is needed, because in a string with $$ two closing braces in a row would end
            // an inserted value.
            if (table is not null)
                Plovex.gameConfig.factoriesJson = $$"""{"Glassworks": {"Craft Per Second": "{{table}}"} }""";
        }
    }

    /// <summary>
    /// Looked up at each use, because entering the village again creates another machine.
    /// </summary>
    static ResourcesFactory Furnace => Find("Glassworks").Get<ResourcesFactory>()!;

    /// <summary>The later levels of most buildings have a price of their own, but the tree has one for all.</summary>
    [Theory]
    [InlineData("House A", 1, "Plovex: open_building: House A")]
    [InlineData("House A Rooms", 1, "Plovex: upgrade_building: House A Rooms, 2")]
    [InlineData("Tree of Life", 1, "Plovex: open_building: Tree of Life")]
    [InlineData("Tree of Life", 2, "Plovex: upgrade_building: Tree of Life, 2")]
    public void Only_the_first_level_is_reported_as_a_new_building(string owner, int level, string report)
    {
        Start();
        Panel(owner).SetLevel(level, isUpgrade: true);
        // The filter catches both open_building and upgrade_building, so a list of exactly one
        // also shows that the other kind wasn't reported. "House A Rooms" at its level 1 is
        // reported as 2, because "House A" itself was the first.
        Assert.Equal([report],
            stage.Told.Where(static line => line.Contains("_building: ", StringComparison.Ordinal)));
    }
}
