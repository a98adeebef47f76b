/*
 * Closes the game at a chosen step of the story, lets the clock run on and starts the game again,
 * then compares piles, signs and messages with what the time away should have brought. Each test
 * first sets the piles or panels that it depends on, because the new start has only the saved
 * state to work from. Most then go through ComeBackAfter, while the corn test restarts with no
 * time away. Expected amounts are exact where goods are sold or houses earn, and a range where
 * machines are at work.
 */
using System.Linq;
using Dunefall.Content.Items;
using Dunefall.Engine.Drawing;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Interface;
using Dunefall.Game.Production;
using Dunefall.Game.Production.Fields;
using Xunit;

namespace Dunefall.Village.Tests.Buildings;

/// <summary>Tests what goes on in the village while the game is closed.</summary>
public sealed class AbsenceTests : InStory
{
    /// <summary>
    /// The order is what makes this an absence: the save comes before the skip and the start after
    /// it, so the skipped time passes while no village is running.
    /// </summary>
    void ComeBackAfter(TimeSpan away)
    {
        Save();
        stage.Clock.Skip(away);
        Start();
    }

    [Theory]
    [InlineData("Market Stall In", "Market Stall Coins", 20, 40)]
    [InlineData("Tomato Shop In", "Tomato Shop Coins", 5, 40), InlineData("Tomato Shop In", "Tomato Shop Coins", 0, 0)]
    [InlineData("Kitchen Out", "Kitchen Coins", 5, 20), InlineData("Kitchen Out", "Kitchen Coins", 0, 0)]
    public void Sellers_sell_their_goods_while_the_game_is_closed(string goods, string coins, int there, int earned)
    {
        Begin("tower");
        // The kitchen's input is emptied as well, so that no fresh soup can be cooked and sold on
        // top of the counted goods.
        foreach (string pile in (string[])["Kitchen In", goods, coins])
            Pile(pile).RemoveAllResources();
        Pile(goods).GenerateResources(Pile(goods).cargoResourceType!, there);
        ComeBackAfter(TimeSpan.FromHours(2));
        // Two hours are enough to sell everything, so the coins are goods times price: 20 at 2
        // make 40, 5 at 8 make 40, and 5 at 4 make 20. The rows with 0 goods show that time alone
        // earns nothing.
        Assert.Equal((0, earned), (Pile(goods).count, Pile(coins).count));
    }

    [Fact]
    public void An_improved_glassworks_melts_as_fast_while_the_game_is_closed_as_in_play()
    {
        Begin("works_sand");
        Panel("Glassworks Stacks").SetLevel(1, isUpgrade: true);
        Panel("Glassworks Stacks").SetLevel(2, isUpgrade: true);
        Fill("Glassworks In", Item.Sand);
        Pile("Glassworks Out").RemoveAllResources();
        Live(30);
        // The same 30 seconds are measured first in play and then away. The output is emptied in
        // between, so that the second count starts from zero, too.
        int melted = Pile("Glassworks Out").count;
        Pile("Glassworks Out").RemoveAllResources();
        ComeBackAfter(TimeSpan.FromSeconds(30));
        Assert.InRange(Pile("Glassworks Out").count, melted - 3, melted + 3);
    }

    [Fact]
    public void The_sign_above_a_machine_always_shows_how_much_is_left_inside()
    {
        Begin("works_sand");
        Fill("Sieve In", Item.Sand);
        Fill("Glassworks In", Item.Sand);
        ComeBackAfter(TimeSpan.FromSeconds(14));
        Assert.InRange(Pile("Sieve In").count, 1, 30);
        // Only machines that still hold sand are compared. The count of two below matters, because
        // Assert.All would also pass on an empty list.
        var signs = SceneManager.FindAll<UIFactoryProgress>()
            .FindAll(static sign => sign.factory.input.cargo.count > 0);
        Assert.Equal(2, signs.Count);
        for (int frame = 0; frame < 120; frame++)
        {
            // The check comes before the frame, so the first round sees the signs just as the
            // start left them, and later rounds see them while the machines use up sand.
            Assert.All(signs, static sign =>
                Assert.Equal($"{sign.factory.input.cargo.count}", sign.factoryStatus!.text));
            stage.Frames();
        }
    }

    [Fact]
    public void A_house_earns_coins_for_the_time_the_game_was_closed_rounded_up_and_none_for_a_restart()
    {
        Begin("vacuum_3");
        foreach (string house in (string[])["House A Coins", "House B Coins", "House C Coins"])
            Pile(house).RemoveAllResources();
        for (int i = 0; i < 3; i++)
            ComeBackAfter(TimeSpan.FromSeconds(6));
        // Rounding up each absence of 6 s would give 3 coins here, so the expected 0 shows that
        // short absences don't count.
        Assert.Equal((0, 0), (Pile("House A Coins").count, Pile("House B Coins").count));
        // House B earns coins although nobody lives there yet, and house C isn't built. Each house makes a coin in 20
        // s.
        ComeBackAfter(TimeSpan.FromSeconds(305));
        ComeBackAfter(TimeSpan.FromSeconds(6));
        // 305 s at 20 s a coin are 15.25 coins, rounded up to 16. The further 6 s must not add a
        // seventeenth.
        Assert.Equal((16, 16, 0),
            (Pile("House A Coins").count, Pile("House B Coins").count, Pile("House C Coins").count));
    }

    [Fact]
    public void A_building_finished_while_the_game_was_closed_is_announced_without_a_camera_flight()
    {
        Begin("basin");
        BeRich();
        Go(Panel("Water Basin").transform.Position);
        stage.Run(2);
        Panel("Water Basin").Buy();
        stage.Run(1);
        ComeBackAfter(TimeSpan.FromMinutes(10));
        bool isAnnounced = false;
        for (int i = 0; i < 80; i++)
        {
            stage.Run(0.1);
            var middle = Camera.Main!.GetCameraCenterFloorPoint(0);
            Assert.InRange(Vector3.Distance(middle, player.Hero.transform.Position), 0, 8);
            // The ribbon may be gone again before the 8 seconds are over, so one sighting in any
            // of the 80 steps is remembered.
            isAnnounced |= UIManager.GetModule<UIRibbon>()!.IsShowed;
        }
        Assert.True(isAnnounced, "no message says that the basin is ready");
    }

    [Fact]
    public void A_new_row_of_corn_still_grows_after_a_restart()
    {
        Begin("can");
        Panel("Corn Bed A Rows").SetLevel(1, isUpgrade: true);
        stage.Frames(2);
        Restart();
        var plants = Find("Corn Bed A").GetAllInChildren<PlantCell>();
        // The first number shows that no plant is missing, the second that each of them came back
        // dry.
        Assert.Equal((8, 8), (plants.Count, plants.Count(static one => one.state == PlantCell.State.Dry)));
    }
}
