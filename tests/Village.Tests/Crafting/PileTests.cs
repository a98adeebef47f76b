/*
 * Plays short scenes at machines and shops and compares what the hero carries before and after, to
 * pin down when a pile takes goods and how much it leaves him. A test usually begins at a story
 * step, empties the input pile so that it has room, sets the bag to an exact amount, walks the
 * hero up and lets the stage run. That order matters, because a full pile or leftover goods would
 * change the result. Later tests cover piles that appear beside the hero, state after a restart,
 * and the table of pile sizes.
 */
using System.Linq;
using System.Text.RegularExpressions;
using Dunefall.Content.Items;
using Dunefall.Content.Recipes;
using Dunefall.Engine.Input;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Effects;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Crafting;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.View;
using Dunefall.Game.Production;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Remote;
using Dunefall.Game.Remote.Tables;
using Dunefall.Game.Upgrades.Buildings;
using Xunit;

namespace Dunefall.Village.Tests.Crafting;

/// <summary>Tests which resources the piles of machines and shops take from the hero, and when.</summary>
public sealed class PileTests : InStory
{
    /// <summary>
    /// Each row holds the story step, the pile, the goods, and the start and end of a walk past the
    /// pile. The midpoint of the walk must lie within reach of the pile, because the test stops the
    /// hero there: for the sieve, x runs from -15 to -7, so he stops near -11.
    /// </summary>
    public static TheoryData<string, string, string, Vector3, Vector3> Piles => new()
    {
        { "tool_bench", "Sieve In", "Sand", new(-15, 0, -20.4f), new(-7, 0, -20.4f) },
        { "pickaxe_2", "Kitchen In", "Corn", new(-13, 0, 7), new(-2, 0, 7) },
        { "stall", "Glassworks In", "Sand", new(-26, 0, 2.4f), new(-18.4f, 0, 2.9f) },
        { "lanterns", "Tomato Shop In", "Tomato", new(-0.5f, 0, 5.4f), new(9, 0, 5.4f) },
        { "tree_3", "Market Stall In", "Wood", new(-14.6f, 0, -11), new(-14.6f, 0, -7) },
        { "stall", "Market Stall Needs", "Plank", new(-14.6f, 0, -11), new(-14.6f, 0, -3) },
    };

    [Theory]
    [MemberData(nameof(Piles))]
    public void A_pile_takes_resources_from_a_hero_who_stops_and_not_from_one_who_walks_past(string step, string pile,
        string goods, Vector3 from, Vector3 to)
    {
        Begin(step);
        var item = (CommonItem)Item.Root.GetItem(goods)!;
        // The pile called Market Stall Needs does not match, so it keeps whatever the step has put
        // in it.
        if (pile.EndsWith(" In"))
            Pile(pile).RemoveAllResources();
        Go(from);
        Bag.Add(item, 20);
        int had = player.Has(item);
        player.WalkTo(to);
        Assert.Equal(had, player.Has(item));
        // He turns back to the middle of the same path, so the only difference from the first walk
        // is that he stops.
        player.WalkTo((from + to) / 2, near: 0.6f);
        stage.RunUntil(() => player.Has(item) < had, seconds: 0.5);
    }

    /// <summary>At these steps the tree costs 60 sand, and another step asks the hero to carry 12 corn.</summary>
    [Theory]
    [InlineData("tree_3", "Sieve", "Sand", 16, 16), InlineData("tree_3", "Sieve", "Sand", 80, 60),
        InlineData("tree_3", "Glassworks", "Sand", 80, 60)]
    [InlineData("corn", "Kitchen", "Corn", 8, 8), InlineData("soup", "Kitchen", "Corn", 8, 0),
        InlineData("shop", "Tomato Shop", "Tomato", 8, 0)]
    [InlineData("stall", "Glassworks", "Sand", 30, 0), InlineData("tree_2", "Sieve", "Sand", 30, 0)]
    public void Piles_leave_the_hero_the_resources_that_the_story_needs_elsewhere(string step,
        string place, string goods,
        int brings, int keeps)
    {
        Begin(step);
        BeRich();
        var item = (CommonItem)Item.Root.GetItem(goods)!;
        // The bag is emptied of the goods first, so he brings exactly the stated amount. With 80
        // sand at the sieve and 60 needed for the tree, 20 go and 60 stay; with 16 he is still
        // short of 60, so all 16 stay.
        Bag.Remove(item, player.Has(item));
        Bag.Add(item, brings);
        Pile(place + " In").RemoveAllResources();
        Go(Pile(place + " In").transform.Position + new Vector3(0, 0, -1.5f));
        // A fixed time instead of a wait for a change, because in some rows nothing may be taken.
        stage.Run(6);
        Assert.Equal(keeps, player.Has(item));
    }

    /// <summary>Seven planks are made of 10 logs, a pane of glass of 1 sand, and a lantern of 3 panes. In some cases
    /// the missing pieces are already finished or being made.</summary>
    [Theory]
    [InlineData("tomato_shop", "Plank", 8, false, "Market Stall", "Wood", 30, 20)]
    [InlineData("tomato_shop", "Plank", 7, false, "Market Stall", "Wood", 22, 10)]
    [InlineData("tomato_shop", "Plank", 7, true, "Market Stall", "Wood", 15, 0)]
    [InlineData("tomato_shop", "Plank", 0, false, "Market Stall", "Wood", 15, 0)]
    [InlineData("tomato_bed", "Glass", 18, false, "Sieve", "Sand", 60, 18)]
    [InlineData("tomato_bed", "Glass", 18, true, "Sieve", "Sand", 60, 0)]
    [InlineData("tomato_bed", "Glass", 18, false, "Glassworks", "Sand", 18, 0)]
    [InlineData("tomato_bed", "Coin", 80, false, "Glassworks", "Sand", 30, 0)]
    [InlineData("tree_4", "Lantern", 6, false, "Sieve", "Sand", 60, 18)]
    [InlineData("tree_4", "Lantern", 6, false, "Glassworks", "Sand", 18, 0)]
    public void Piles_leave_the_hero_what_the_pieces_are_made_of_that_the_story_still_lacks(string step,
        string product, int lacks, bool isComing, string place, string goods, int brings, int keeps)
    {
        Begin(step);
        BeRich();
        // The removal below needs at least price minus lacks in the bag, or its amount would turn
        // negative.
        Bag.Add(Item.Lantern, 100);
        var item = (CommonItem)Item.Root.GetItem(goods)!;
        var missing = (CommonItem)Item.Root.GetItem(product)!;
        int price = DiNodeExternal.Get<IShoppingList>()!.Needs(missing);
        // This runs before the bag is set up, so whatever it adds or uses up cannot disturb the
        // exact amounts below.
        if (isComing)
            MakeAhead(missing, lacks);
        // Leaves price minus lacks in the bag. If he has 100, the price is 20 and he should lack
        // 8, this removes 88 and leaves 12. For planks, 8 missing take two batches of 7 and so 20
        // logs, which is why 20 of the 30 logs must stay; 7 missing take one batch and 10 logs.
        Bag.Remove(missing, player.Has(missing) - price + lacks);
        // Panes in the bag would lower the sand still needed. Without them, 6 lanterns take 18
        // panes and so 18 sand, the amount the sieve must leave.
        if (missing == Item.Lantern)
            Bag.Remove(Item.Glass, player.Has(Item.Glass));
        Bag.Remove(item, player.Has(item));
        Bag.Add(item, brings);
        Pile(place + " In").RemoveAllResources();
        Go(Pile(place + " In").transform.Position + new Vector3(0, 0, -1.5f));
        stage.Run(6);
        Assert.Equal(keeps, player.Has(item));
    }

    /// <summary>Once the kitchen stands, the hero has to carry 12 corn. After the rock he has to pay 60 sand for a
    /// house.</summary>
    [Theory]
    [InlineData("kitchen", "Kitchen", "Corn", 12), InlineData("rock", "Sieve", "Sand", 60)]
    public void Between_two_steps_piles_leave_the_hero_what_the_coming_step_asks_for(string step, string place,
        string goods, int asked)
    {
        Begin(step);
        BeRich();
        var item = (CommonItem)Item.Root.GetItem(goods)!;
        Pile(place + " In").RemoveAllResources();
        // Ends the current step while the next has not begun, which is the gap in which the pile
        // must already hold back.
        SceneManager.Find<QuestStepDebug>()!.CompleteNextQuest();
        Bag.Remove(item, player.Has(item));
        Bag.Add(item, asked);
        Go(Pile(place + " In").transform.Position + new Vector3(0, 0, -1.5f));
        // He stands at the emptied pile until the step changes, so goods taken at any moment of
        // the gap show up in the count.
        stage.RunUntil(() => Step != step);
        Assert.Equal(asked, player.Has(item));
    }

    /// <summary>The kitchen already stands and the hero already carries the 12 corn, so both steps only show their tick
    /// for a moment.</summary>
    [Fact]
    public void A_game_that_is_closed_while_a_step_shows_its_tick_never_asks_for_the_same_corn_again()
    {
        BeginBefore("kitchen");
        Panel("Kitchen").DebugBuy();
        stage.RunUntil(static () => Panel("Kitchen").CurrentLevel == 1, seconds: 60);
        // An empty pile has room for corn, so the 12 that remain below were held back and not
        // merely refused by a full pile.
        Pile("Kitchen In").RemoveAllResources();
        Bag.Remove(Item.Corn, player.Has(Item.Corn));
        Bag.Add(Item.Corn, 12);
        SceneManager.Find<QuestStepDebug>()!.CompleteNextQuest();
        Go(Pile("Kitchen In").transform.Position + new Vector3(0, 0, -1.5f));
        stage.RunUntil(static () => Step == "kitchen");
        stage.RunUntil(static () => Step == "corn", seconds: 20);
        stage.Run(2);
        // Checks that the restart falls in the right moment: the corn is still in the bag and the
        // step is not yet over.
        Assert.Equal((12, false), (player.Has(Item.Corn), IsOver("corn")));
        Restart();
        stage.RunUntil(static () => IsOver("corn"), seconds: 10);
    }

    /// <summary>The hero has no coins, and the price also asks for this much sand.</summary>
    [Theory]
    [InlineData("house_c", 60), InlineData("kitchen", 40), InlineData("tree_3", 60)]
    public void The_sieve_takes_only_the_sand_that_the_price_leaves_from_a_hero_who_also_lacks_coins(string step,
        int price)
    {
        Begin(step);
        // Coins already lying there could be picked up and would spoil the count of 10 below.
        Pile("Sieve Out").RemoveAllResources();
        Bag.Remove(Item.Coin, player.Has(Item.Coin));
        // Tops him up to exactly 10 more than the price. At a price of 40 he starts with 50 sand,
        // and ends with 40 sand and the 10 coins that the other 10 sand brought.
        Bag.Add(Item.Sand, price + 10 - player.Has(Item.Sand));
        Go(Find("Sieve").transform.Position + new Vector3(0, 0, -1.5f));
        stage.Run(15);
        Assert.Equal((10, price), (player.Has(Item.Coin), player.Has(Item.Sand)));
    }

    /// <summary>The vacuum holds 90 sand.</summary>
    [Fact]
    public void The_sieve_blinks_for_a_full_vacuum_only_if_it_would_take_sand()
    {
        Begin("tree_3");
        BeRich();
        // A price of 100 is more than the vacuum holds, so the vacuum can be full while all the
        // sand is still reserved. With 95 the sieve would take nothing and must not blink, with
        // 105 it would take 5 and must blink, and back at 95 it must stop.
        Panel("Tree of Life").GetRecipeCollection().Set(Item.Sand, 100);
        var call = Find("Sieve").Get<Blinking>()!;
        Bag.Add(Item.Sand, 95 - player.Has(Item.Sand));
        stage.Run(1);
        Assert.False(call.Enabled);
        Bag.Add(Item.Sand, 10);
        stage.Run(1);
        Assert.True(call.Enabled);
        Bag.Remove(Item.Sand, 10);
        stage.Run(1);
        Assert.False(call.Enabled);
    }

    [Fact]
    public void The_hero_can_leave_the_village_with_a_full_vacuum()
    {
        Begin("tree_3");
        Bag.Add(Item.Sand, 200);
        stage.Run(1);
        // Makes sure the blinking is running when the village is left, since the restart is meant
        // to happen in that state.
        Assert.True(Find("Sieve").Get<Blinking>()!.Enabled);
        Restart();
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void A_hero_who_runs_against_the_sieve_sells_his_sand()
    {
        Begin("tool_bench");
        Bag.Add(Item.Sand, 20);
        Go(new Vector3(-12, 0, -21));
        // The steering is never released during the wait, so the sale has to happen while he is
        // still pushing forward, unlike at a pile he merely walks past.
        Touches.Script.Steer(Vector2.UnitY);
        stage.RunUntil(() => player.Has(Item.Sand) < 20, seconds: 1.5);
    }

    [Fact]
    public void The_tomato_shop_takes_tomatoes_as_soon_as_it_is_built()
    {
        Begin("tomato_shop");
        Go(Find("Tomato Shop").transform.Position + new Vector3(0, 0, -2.5f));
        Bag.Add(Item.Tomato, 20);
        // Gives the unbuilt shop time to take something, so the next check would notice it.
        stage.Run(2);
        Assert.Equal(20, player.Has(Item.Tomato));
        Build("Tomato Shop");
        // He has not moved since before the building began, so the shop must serve a hero who is
        // already there.
        stage.RunUntil(() => player.Has(Item.Tomato) == 0, seconds: 10);
        Assert.Equal(20, Pile("Tomato Shop In").count);
    }

    /// <summary>The hero already stands there, or a camera flight to the new place stops him as he walks
    /// past.</summary>
    [Theory]
    [InlineData("peddler", "Peddler", "Stone", false), InlineData("peddler", "Peddler", "Stone", true)]
    [InlineData("stall", "Market Stall Needs", "Plank", false)]
    [InlineData("tomato_shop", "Tomato Shop In", "Tomato", false)]
    public void A_pile_that_appears_beside_the_hero_takes_nothing_until_he_steps_up_to_it(
        string step, string name, string goods, bool isWalking)
    {
        Begin(step);
        var place = Find(name);
        var item = (CommonItem)Item.Root.GetItem(goods)!;
        // The parent is switched on and the place itself off, so that switching on the place alone
        // makes it appear later.
        place.Parent!.SetActive(true);
        place.SetActive(false);
        Bag.Add(item, 30);
        // The standing hero waits 1.7 to the left, while the walking one starts 3 to the left and
        // steers right, so the place appears while he is on his way.
        Go(place.transform.Position + new Vector3(isWalking ? -3 : -1.7f, 0, -1.7f));
        stage.RunUntil(static () => !CameraHandler.IsAway, seconds: 10);
        // Counted only once he has arrived and the camera is back, so earlier changes do not
        // matter.
        int had = player.Has(item);
        Touches.Script.Steer(isWalking ? Vector2.UnitX : Vector2.Zero);
        place.SetActive(true);
        stage.Run(0.3);
        if (isWalking)
            CameraStaticService.ShowTutorCamera(place.transform.Position, delay: 1);
        stage.Run(0.3);
        Touches.Script.Steer(Vector2.Zero);
        stage.Run(4);
        Assert.Equal(had, player.Has(item));
        // A short step and stop must be enough to start the taking, which also shows that the pile
        // was able to take the goods before.
        StepAside(Vector2.UnitX);
        Assert.True(player.Has(item) < had);
    }

    [Fact]
    public void A_hero_who_steps_off_a_new_pile_and_comes_straight_back_can_use_it()
    {
        Begin("stall");
        var place = Find("Market Stall Needs");
        place.SetActive(false);
        Bag.Add(Item.Plank, 30);
        Go(place.transform.Position + new Vector3(-1.7f, 0, -1.7f));
        stage.RunUntil(static () => !CameraHandler.IsAway, seconds: 10);
        place.SetActive(true);
        stage.Run(1);
        int had = player.Has(Item.Plank);
        // Left, right and a stop for 0.4 seconds each bring him back to about where he began, so
        // what matters is that he left and not where he stands.
        foreach (var direction in (Vector2[])[-Vector2.UnitX, Vector2.UnitX, Vector2.Zero])
        {
            Touches.Script.Steer(direction);
            stage.Run(0.4);
        }
        stage.RunUntil(() => player.Has(Item.Plank) < had, seconds: 1);
    }

    /// <summary>Earlier versions already took tomatoes before the shop was built.</summary>
    [Fact]
    public void Tomatoes_left_on_the_site_of_the_shop_are_in_the_shop_once_it_is_built()
    {
        Begin("tomato_shop");
        // The zone of the finished shop is switched on early, so its pile can be filled while the
        // panel is still unbought.
        Find("Tomato Shop").Get<Building>()!.builtZone.SetActive(true);
        stage.Run(0.1);
        Pile("Tomato Shop In").GenerateResources(Item.Tomato, 12);
        Restart();
        // The second restart begins from what the first one left, so the tomatoes must also last
        // through a whole visit to the unbuilt site.
        Restart();
        Build("Tomato Shop");
        stage.Run(1);
        Assert.Equal(12, Pile("Tomato Shop In").count);
        Restart();
        Assert.Equal(12, Pile("Tomato Shop In").count);
    }

    /// <summary>After a start the first village is composed before the tables are read. The test restores the old
    /// numbers, because they outlive the village and other tests need them.</summary>
    [Fact]
    public void The_table_of_pile_sizes_also_applies_to_the_first_village_after_a_start()
    {
        Start();
        var table = SceneManager.Find<RemoteConfigs>()!.configs.First(static one => one.Field == "resourceCargosJson");
        // This text is both the source of the altered table and the copy that is put back at the
        // end.
        string before = table.Export("{}", static rows => rows.AddOrUpdate());
        ProcessState.Reset();
        // Only quoted whole numbers after the quantity key change, so a value of "20" becomes "7"
        // and the rest of the table stays as it was.
        Plovex.gameConfig.resourceCargosJson = Regex.Replace(before, "(quantity\": )\"\\d+\"", "$1\"7\"");
        Testing.Village.Enter(folder);
        stage.Run(1);
        var piles = SceneManager.FindAll<ResourcesCargo>(includeInactive: true);
        // A pile without a config counts as 0. The expected set is therefore just 0 and 7, and any
        // other number means that a pile still has its old size.
        int[] rooms = [.. piles.Select(static pile => pile.config?.LevelValue ?? 0).Distinct()];
        // The old numbers go back before the check, because a failing check would end the test and
        // skip this.
        Plovex.gameConfig.resourceCargosJson = before;
        table.Import();
        Assert.Equal([0, 7], rooms.Order());
    }

    /// <summary>Steers the hero away a little, as soon as the camera is back with him.</summary>
    void StepAside(Vector2 direction)
    {
        stage.RunUntil(static () => !CameraHandler.IsAway, seconds: 10);
        Touches.Script.Steer(direction);
        stage.Run(0.3);
        Touches.Script.Steer(Vector2.Zero);
        // Standing still for a moment gives the pile time to take something before the caller
        // counts.
        stage.Run(0.5);
    }

    /// <summary>Lets the craft table begin with planks, or the glassworks finish glass.</summary>
    static void MakeAhead(CommonItem product, int count)
    {
        // Glass is laid down finished in the given count. Planks are only started, as one craft
        // whose size comes from the recipe, so count has no effect there.
        if (product == Item.Glass)
            Pile("Glassworks Out").GenerateResources(product, count);
        else if (UIManager.GetModule<UICraftTable>() is { } table)
            table.OnCraftSlot(table.Find(Craft.Plank.recipe)!);
    }

    void Build(string site)
    {
        BeRich();
        Panel(site).Buy();
        // Returns only when the panel has reached level 1, so callers can rely on the finished
        // building.
        stage.RunUntil(() => Panel(site).CurrentLevel == 1, seconds: 60);
    }
}
