/*
 * Creates shortages in the village's shops and checks which worry the villagers show and whether
 * they still queue. FindThinkers is the core of the two worry tests: it stocks everything but one
 * pile through Supply, makes a single need urgent, lets one second pass and returns the villagers
 * who look worried. Since that call moves time on, loops around it need no waiting of their own.
 * The queue test sets up its piles and needs directly instead.
 */
using System.Linq;
using Dunefall.Content.Items;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Places;
using Dunefall.Game.Production.Water;
using Dunefall.Game.Upgrades.Buildings;
using Dunefall.Game.Villagers.Feelings;
using Dunefall.Game.Villagers.Life;
using Dunefall.Game.Villagers.Needs;
using Xunit;

namespace Dunefall.Villagers.Tests;

/// <summary>Tests what villagers do when they can't get what they need.</summary>
public sealed class UnmetNeedTests : InStory
{
    /// <summary>
    /// Searches again at each use, so the group can change from one call to the next. Tests that
    /// compare the same villagers over time keep the list in a variable.
    /// </summary>
    static List<VillagerMind> People =>
        SceneManager.FindAll<VillagerMind>().FindAll(static one => one.State.Action == ActionType.Routine);

    [Theory]
    [InlineData("Water Basin Coins"), InlineData("Kitchen Coins")]
    public void Villagers_do_not_queue_for_a_drink_or_soup_while_the_coin_pile_is_full(string coins)
    {
        Begin("shop");
        Live(40);
        // Water and soup are both in stock, so the full coin pile is the only thing in the way of
        // a sale.
        Fill("Water Basin Water In", Item.Water);
        Fill("Kitchen Out", Item.Soup);
        Fill(coins, Item.Coin);
        // Climbs from the pile to its building and down to that building's queue, so "Kitchen
        // Coins" leads to the line at the kitchen.
        var line = Find(coins).GetInParents<Building>()!.GetInChildren<AgentsQueue>(includeInactive: true)!;
        var people = People;
        Assert.NotEmpty(people);
        foreach (var one in people)
        {
            one.State.SetThirstState(enabled: true, setValue: true, value: 0);
            one.State.SetStarveState(enabled: true, setValue: true, value: 0);
        }
        for (int second = 0; second < 60; second++)
        {
            Live(1);
            Assert.DoesNotContain(people, one => line.Contains(one.Agent));
        }
        // The counter-check: once there is room, a coin must arrive within a minute. Otherwise an
        // absence of customers for some other reason would pass the loop above.
        Pile(coins).RemoveAllResources();
        stage.RunUntil(() => Pile(coins).count > 0, seconds: 60);
    }

    /// <summary>In each case, a single pile is empty or, if it holds coins, full. Soup is missing for as long as nobody
    /// has cooked the corn.</summary>
    [Theory]
    [InlineData(nameof(ThirstData), "Water Basin Water In", EmotionType.No_Water)]
    [InlineData(nameof(ThirstData), "Water Basin Coins", EmotionType.NoRoomForCoins)]
    [InlineData(nameof(StarveData), "Kitchen In", EmotionType.No_Corn)]
    [InlineData(nameof(StarveData), "Kitchen Out", EmotionType.Starve_Corn)]
    [InlineData(nameof(StarveData), "Kitchen Coins", EmotionType.NoRoomForCoins)]
    [InlineData(nameof(BuyDesireData), "Tomato Shop In", EmotionType.No_Tomato)]
    [InlineData(nameof(BuyDesireData), "Tomato Shop Coins", EmotionType.NoRoomForCoins)]
    public void Villagers_show_one_after_the_other_what_stops_them_until_it_is_out_of_the_way(string need, string pile,
        EmotionType worry)
    {
        Begin("free");
        stage.RunUntil(static () => People.Count >= 8, seconds: 120);
        var people = People;
        var thinkers = new HashSet<VillagerMind>();
        for (int second = 0; second < 45; second++)
        {
            // This call lets the second pass, and it renews stock and needs each time, so that
            // sales in between don't blur the case.
            var thinking = FindThinkers(people, need, pile);
            Assert.All(thinking, one => Assert.Equal(worry, one.Emotions.Emotion));
            Assert.InRange(thinking.Count, 0, 1);
            thinkers.UnionWith(thinking);
        }
        // With at most one worried villager per sample, three different ones in 45 s show that
        // they take turns.
        Assert.InRange(thinkers.Count, 3, people.Count);
        // Makes sure that somebody shows the worry right before the goods arrive; otherwise its
        // disappearance would prove nothing.
        stage.RunUntil(() => FindThinkers(people, need, pile).Count > 0, seconds: 60);
        // Called directly and not through FindThinkers, so the needs keep their values and the
        // worry has to vanish because of the goods.
        Supply(except: "");
        stage.RunUntil(() => !people.Exists(one => one.Emotions.Emotion == worry), seconds: 0.2);
    }

    /// <summary>All places sell from their stock while they grow. The hero can still pump water and bring tomatoes, but
    /// nobody can cook.</summary>
    [Theory]
    [InlineData("Kitchen Stoves", nameof(StarveData), "Kitchen In", EmotionType.None)]
    [InlineData("Kitchen Stoves", nameof(StarveData), "Kitchen Out", EmotionType.None)]
    [InlineData("Kitchen Stoves", nameof(StarveData), "Kitchen Coins", EmotionType.NoRoomForCoins)]
    [InlineData("Water Basin Rings", nameof(ThirstData), "Water Basin Water In", EmotionType.No_Water)]
    [InlineData("Tomato Shop Shelves", nameof(BuyDesireData), "Tomato Shop In", EmotionType.No_Tomato)]
    public void While_a_place_grows_villagers_only_ask_for_what_the_player_can_change(string place, string need,
        string pile, EmotionType worry)
    {
        Begin("free");
        stage.RunUntil(static () => People.Count >= 8, seconds: 120);
        Panel(place).DebugBuy();
        var worries = new HashSet<EmotionType>();
        for (int second = 0; second < 20; second++)
            worries.UnionWith(FindThinkers(People, need, pile).ConvertAll(static one => one.Emotions.Emotion));
        // The place must still be growing at the end, or some of the samples would describe a
        // finished building.
        Assert.True(Panel(place).IsProcessUpdate);
        // FindThinkers leaves out None, so a case that expects no worry has to end with an empty
        // set.
        Assert.Equal(worry == EmotionType.None ? [] : [worry], worries);
    }

    /// <summary>Lets people live for a second with a need that a single pile leaves unmet, and returns those who show a
    /// worry.</summary>
    List<VillagerMind> FindThinkers(List<VillagerMind> people, string need, string pile)
    {
        Supply(except: pile);
        // The tested need gets -1 and the other two get 1, so that a worry can only stem from the
        // first. Needs are found by name, which must equal the class name; a missing one throws.
        foreach (var one in people)
            foreach (string other in (string[])[nameof(ThirstData), nameof(StarveData), nameof(BuyDesireData)])
                one.Data.Find<Need>(data => data.name == other)!.Value = other == need ? -1 : 1;
        Live(1);
        return people.FindAll(static one => one.Emotions.Emotion is not (EmotionType.None or EmotionType.Happy));
    }

    /// <summary>Fills the village with goods and makes room for coins, except for the pile that stops a sale.</summary>
    static void Supply(string except)
    {
        foreach (var (place, goods) in (ReadOnlySpan<(string, CommonItem)>)[("Water Basin Water In", Item.Water),
            ("Kitchen In", Item.Corn), ("Kitchen Out", Item.Soup), ("Tomato Shop In", Item.Tomato)])
            if (place == except || except == "Kitchen In" && place == "Kitchen Out")
                Pile(place).RemoveAllResources();
            else
                Fill(place, goods);
        // The reverse of the goods: the excepted coin pile is filled and the others are emptied,
        // because a full pile is what blocks a sale.
        foreach (string place in (string[])["Water Basin Coins", "Kitchen Coins", "Tomato Shop Coins"])
            if (place == except)
                Fill(place, Item.Coin);
            else
                Pile(place).RemoveAllResources();
    }
}
