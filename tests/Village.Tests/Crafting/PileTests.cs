using System.Linq;
using System.Numerics;
using System.Text.RegularExpressions;
using Dunefall.Content.Items;
using Dunefall.Engine.Input;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Effects;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.View;
using Dunefall.Game.Production;
using Dunefall.Game.Remote;
using Dunefall.Game.Remote.Tables;
using Dunefall.Game.Upgrades.Craftables;
using Dunefall.Testing;
using Xunit;

namespace Dunefall.Content.Tests.Crafting;

/// <summary>What piles take from the hero, and when.</summary>
public sealed class PileTests : InStory
{
    public static TheoryData<string, string, string, Vector3, Vector3> Piles => new()
    {
        { "tool_bench", "Sieve In", "Sand", new(-16, 0, -20.4f), new(-8, 0, -20.4f) },
        { "pickaxe_2", "Kitchen In", "Corn", new(-13, 0, 7), new(-2, 0, 7) },
        { "stall", "Glassworks In", "Sand", new(-26, 0, 2.4f), new(-18.4f, 0, 2.9f) },
        { "lanterns", "Tomato Shop In", "Tomato", new(-0.5f, 0, 5.4f), new(9, 0, 5.4f) },
        { "tree_3", "Market Stall In", "Wood", new(-14.6f, 0, -11), new(-14.6f, 0, -7) },
        { "stall", "Market Stall Needs", "Plank", new(-14.6f, 0, -11), new(-14.6f, 0, -3) },
    };

    [Theory]
    [MemberData(nameof(Piles))]
    public void Whoever_walks_past_keeps_what_he_carries_and_whoever_stops_gives_it(string step, string pile,
        string goods, Vector3 from, Vector3 to)
    {
        Begin(step);
        var item = (CommonItem)Item.Root.GetItem(goods)!;
        if (pile.EndsWith(" In"))
            Pile(pile).RemoveAllResources();
        Go(from);
        Bag.Add(item, 20);
        int had = player.Has(item);
        player.WalkTo(to);
        Assert.Equal(had, player.Has(item));
        player.WalkTo((from + to) / 2, near: 0.6f);
        stage.RunUntil(() => player.Has(item) < had, seconds: 0.5);
    }

    /// <summary>He needs 60 sand for the tree, and 12 corn to show.</summary>
    [Theory]
    [InlineData("tree_3", "Sieve", "Sand", 16, 16), InlineData("tree_3", "Sieve", "Sand", 80, 60),
        InlineData("tree_3", "Glassworks", "Sand", 80, 60)]
    [InlineData("corn", "Kitchen", "Corn", 8, 8), InlineData("soup", "Kitchen", "Corn", 8, 0),
        InlineData("shop", "Tomato Shop", "Tomato", 8, 0)]
    [InlineData("stall", "Glassworks", "Sand", 30, 0), InlineData("tree_2", "Sieve", "Sand", 30, 0)]
    public void What_the_story_asks_for_stays_with_him_unless_it_belongs_there(string step, string place, string goods,
        int brings, int keeps)
    {
        Begin(step);
        BeRich();
        var item = (CommonItem)Item.Root.GetItem(goods)!;
        Bag.Remove(item, player.Has(item));
        Bag.Add(item, brings);
        Pile(place + " In").RemoveAllResources();
        Go(Pile(place + " In").transform.Position + new Vector3(0, 0, -1.5f));
        stage.Run(6);
        Assert.Equal(keeps, player.Has(item));
    }

    /// <summary>The tree costs 120 of them.</summary>
    [Fact]
    public void Who_lacks_coins_as_well_gets_them_for_his_sand()
    {
        Begin("tree_3");
        Pile("Sieve Out").RemoveAllResources();
        Bag.Remove(Item.Cap, player.Has(Item.Cap));
        Bag.Add(Item.Cap, 100);
        Bag.Add(Item.Sand, 60 - player.Has(Item.Sand));
        Go(Find("Sieve").transform.Position + new Vector3(0, 0, -1.5f));
        stage.Run(15);
        Assert.Equal((120, 40), (player.Has(Item.Cap), player.Has(Item.Sand)));
    }

    /// <summary>It holds 90.</summary>
    [Fact]
    public void A_full_bag_is_called_to_the_sieve_only_when_that_takes_something()
    {
        Begin("tree_3");
        BeRich();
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
    public void Whoever_runs_against_the_sieve_has_come_to_it()
    {
        Begin("tool_bench");
        Bag.Add(Item.Sand, 20);
        Go(new Vector3(-12, 0, -21));
        Touches.Script.Steer(Vector2.UnitY);
        stage.RunUntil(() => player.Has(Item.Sand) < 20, seconds: 1.5);
    }

    [Fact]
    public void A_shop_takes_tomatoes_from_the_day_on_which_it_stands()
    {
        Begin("tomato_shop");
        Go(Find("Tomato Shop").transform.Position + new Vector3(0, 0, -2.5f));
        Bag.Add(Item.Tomato, 20);
        stage.Run(2);
        Assert.Equal(20, player.Has(Item.Tomato));
        Build("Tomato Shop");
        StepAside(Vector2.UnitX);
        stage.RunUntil(() => player.Has(Item.Tomato) == 0, seconds: 10);
        Assert.Equal(20, Pile("Tomato Shop In").count);
    }

    /// <summary>The hero stands there already, or the camera's flight to the new place stops him on his way
    /// past.</summary>
    [Theory]
    [InlineData("peddler", "Peddler", "Stone", false), InlineData("peddler", "Peddler", "Stone", true)]
    [InlineData("stall", "Market Stall Needs", "Plank", false)]
    [InlineData("tomato_shop", "Tomato Shop In", "Tomato", false)]
    public void A_place_that_appears_beside_the_hero_takes_nothing_before_he_steps_up_to_it(
        string step, string name, string goods, bool isWalking)
    {
        Begin(step);
        var place = Find(name);
        var item = (CommonItem)Item.Root.GetItem(goods)!;
        place.SetActive(false);
        Bag.Add(item, 30);
        Go(place.transform.Position + new Vector3(isWalking ? -3 : -1.7f, 0, -1.7f));
        stage.RunUntil(static () => !CameraHandler.IsAway, seconds: 10);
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
        StepAside(Vector2.UnitX);
        Assert.True(player.Has(item) < had);
    }

    /// <summary>Earlier versions took them before.</summary>
    [Fact]
    public void Tomatoes_that_were_thrown_onto_its_site_lie_in_the_shop_as_soon_as_it_stands()
    {
        Begin("tomato_shop");
        Find("Tomato Shop In").SetActive(true);
        stage.Run(0.1);
        Pile("Tomato Shop In").GenerateResources(Item.Tomato, 12);
        Restart();
        Restart();
        Build("Tomato Shop");
        stage.Run(1);
        Assert.Equal(12, Pile("Tomato Shop In").count);
        Restart();
        Assert.Equal(12, Pile("Tomato Shop In").count);
    }

    /// <summary>The first village after a start is composed before the tables are read. The numbers outlive the
    /// village: others need the old ones again.</summary>
    [Fact]
    public void A_table_sizes_piles_from_the_first_village_on()
    {
        var table = SceneManager.Find<RemoteConfigs>()!.configs.First(static one => one.Field == "resourceCargosJson");
        string before = table.Export("{}", static rows => rows.AddOrUpdate());
        ProcessState.Reset();
        Plovex.gameConfig.resourceCargosJson = Regex.Replace(before, "(quantity\": )\"\\d+\"", "$1\"7\"");
        Village.Enter(folder);
        stage.Run(1);
        var piles = SceneManager.FindAll<ResourcesCargo>(includeInactive: true);
        int[] rooms = [.. piles.Select(static pile => pile.config?.LevelValue ?? 0).Distinct()];
        Plovex.gameConfig.resourceCargosJson = before;
        table.Import();
        Assert.Equal([0, 7], rooms.Order());
    }

    /// <summary>Steers the hero away a little, as soon as the camera is back with him.</summary>
    void StepAside(Vector2 way)
    {
        stage.RunUntil(static () => !CameraHandler.IsAway, seconds: 10);
        Touches.Script.Steer(way);
        stage.Run(0.3);
        Touches.Script.Steer(Vector2.Zero);
        stage.Run(0.5);
    }

    void Build(string site)
    {
        BeRich();
        Panel(site).Buy();
        stage.RunUntil(() => Panel(site).CurrentLevel == 1, seconds: 60);
    }
}
