/*
 * Checks that progress survives when the game ends without warning. Each deed in the table is done
 * at its own step of the story, the game runs on for a few seconds and is started again, and the
 * number that shows the result must be the same. Two further tests cover a sale cut off in the
 * middle and how often a long sale saves. The helpers at the end carry out the deeds that need
 * more than one call.
 */
using Dunefall.Content.Items;
using Dunefall.Content.Recipes;
using Dunefall.Engine.Drawing;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Crafting;
using Dunefall.Game.Interface;
using Dunefall.Game.Player.Sand;
using Dunefall.Game.Villagers.Life;
using Xunit;

namespace Dunefall.Village.Tests.Saves;

/// <summary>Tests that everything the player did is saved within a few seconds, even if the game is then
/// killed.</summary>
public sealed class KillTests : InStory
{
    /// <summary>
    /// The time the game gets to save by itself. The test of the number of saves waits as long, so
    /// that a delayed save is counted too.
    /// </summary>
    const double SecondsUntilKill = 4;
    const int SandPieces = 20;

    /// <summary>For each deed: the step at which it is possible, how to do it, and a number that shows its
    /// result.</summary>
    static readonly Dictionary<string, (string step, Action<KillTests> act, Func<KillTests, int> result)> deeds = new()
    {
        ["a building is paid"] = ("glassworks", static _ => Panel("Glassworks").Buy(), static _ => Panel("Glassworks").IsProcessUpdate ? 1 : 0),
        ["a tool is paid"] = ("vacuum_3", static _ => Panel("Vacuum").Buy(), static _ => Panel("Vacuum").IsProcessUpdate ? 1 : 0),
        ["the tree is revived"] = ("tree_1", static _ => Panel("Tree of Life").Buy(), static _ => Panel("Tree of Life").CurrentLevel),
        ["sand is sold"] = ("tool_bench", static game => game.GoTo("Sieve"), static game => game.player.Has(Item.Sand)),
        ["boards are brought to the stall"] = ("stall", static game => game.GoTo("Market Stall Needs"), static game => game.player.Has(Item.Plank)),
        ["planks are begun"] = ("house_b", static _ => MakePlanks(), static game => game.player.Has(Item.Wood)),
        ["planks are collected"] = ("house_b", static game =>
        {
            MakePlanks();
            // Collecting works only on finished planks, so their making has to run its course
            // before the slot is clicked.
            game.stage.Run(6);
            Table.recipeSlots[0].OnGetClick();
        }, static game => game.player.Has(Item.Plank)),
        ["a part of a dune is dug"] = ("field_sand", static _ => Dig("Sand Field", share: 0.3f),
            static _ => (int)(10 * Find("Sand Field").Get<SandPlaneGameplay>()!.CleaningProgressWithoutThreshold)),
    };

    /// <summary>
    /// Only the names are handed to the theory, and the test looks up the step and the delegates by
    /// name.
    /// </summary>
    public static TheoryData<string> Deeds => [.. deeds.Keys];

    /// <summary>
    /// Looked up on each use, so no table from before a restart is kept.
    /// </summary>
    static UICraftTable Table => UIManager.GetModule<UICraftTable>()!;

    [Theory]
    [MemberData(nameof(Deeds))]
    public void Killing_the_game_loses_nothing_that_was_done_a_few_seconds_before(string deed)
    {
        var (step, act, result) = deeds[deed];
        Begin(step);
        stage.Run(2);
        BeRich();
        Bag.Add(Item.Sand, SandPieces);
        // This save holds the sand and the riches but not the deed. Whatever the deed changes must
        // therefore be saved by the game itself, as nothing below calls Save again.
        Save();
        int before = result(this);
        act(this);
        stage.Run(SecondsUntilKill);
        int done = result(this);
        // Without this check a deed that did nothing would pass, because the number would be equal
        // after the start as well.
        Assert.NotEqual(before, done);
        Start();
        stage.Run(0.2);
        Assert.Equal(done, result(this));
    }

    /// <summary>The game is closed in the moment in which something leaves the pile.</summary>
    [Theory]
    [InlineData("Market Stall In", "Market Stall Coins", 2), InlineData("Tomato Shop In", "Tomato Shop Coins", 8)]
    [InlineData("Water Basin Water In", "Water Basin Coins", 2), InlineData("Kitchen Out", "Kitchen Coins", 4)]
    public void Closing_the_game_while_a_customer_pays_loses_none_of_his_coins(string goods, string coins, int price)
    {
        Begin("donkey");
        Live(20);
        Fill(goods, Pile(goods).cargoResourceType!);
        Pile(coins).RemoveAllResources();
        foreach (var one in SceneManager.FindAll<VillagerState>())
        {
            // Only the need that the goods meet is switched on: thirst for the water, hunger for
            // the kitchen, and neither for the stall and the shop.
            one.SetThirstState(enabled: goods.Contains("Water"), setValue: true, value: 0);
            one.SetStarveState(enabled: goods.Contains("Kitchen"), setValue: true, value: 0);
        }
        int full = Pile(goods).count;
        stage.RunUntil(() => Pile(goods).count < full, seconds: 240);
        // Coins were cleared before, so they must match the goods sold. If one piece left the
        // tomato shop, 8 coins must lie there, and for two pieces 16.
        Restart();
        // Somebody else may have bought something since the start.
        Assert.Equal((full - Pile(goods).count) * price, Pile(coins).count);
    }

    /// <summary>The hero throws his sand into the sieve piece by piece.</summary>
    [Fact]
    public void Selling_many_pieces_saves_the_game_once_or_twice_and_not_for_each_piece()
    {
        Begin("tool_bench");
        stage.Run(5);
        int saves = 0;
        // Counting starts after the first five seconds, so saves made while the step begins are
        // left out.
        User.GetData().onDataSaved += () => saves++;
        Bag.Add(Item.Sand, SandPieces);
        GoTo("Sieve");
        stage.RunUntil(() => player.Has(Item.Sand) == 0, seconds: 5);
        stage.Run(SecondsUntilKill);
        Assert.InRange(saves, 1, 2);
    }

    void GoTo(string place) => Go(Find(place).transform.Position + new Vector3(0, 0, -1.5f));

    static void MakePlanks() => Table.Find(Craft.Plank.recipe)!.uiCraftSlot.OnCraftClick();

    static void Dig(string name, float share)
    {
        var surface = Find(name).Get<SandSurface>()!;
        // The cast comes before the multiplication, so whole rows are set to zero: with 10 rows
        // and a share of 0.3, the first 3. A share too small for one row would clear nothing.
        Array.Clear(surface.Heights, 0, (int)(surface.rows * share) * SandSurface.Cells);
        surface.Touch();
        // The heights were written directly into the array, so the figures derived from them are
        // renewed only after that.
        Find(name).Get<SandPlane>()!.RecalculateCpuInfoOfHeightMap();
    }
}
