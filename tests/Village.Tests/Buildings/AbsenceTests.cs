using System;
using System.Linq;
using System.Numerics;
using Dunefall.Content.Items;
using Dunefall.Engine.Drawing;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Interface;
using Dunefall.Game.Production.Fields;
using Xunit;

namespace Dunefall.Content.Tests.Buildings;

/// <summary>What has happened in the village when the game begins again.</summary>
public sealed class AbsenceTests : InStory
{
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
    public void Sellers_have_sold_what_they_had(string goods, string coins, int there, int earned)
    {
        Begin("tower");
        foreach (string pile in (string[])["Kitchen In", goods, coins])
            Pile(pile).RemoveAllResources();
        Pile(goods).GenerateResources(Pile(goods).cargoResourceType!, there);
        ComeBackAfter(TimeSpan.FromHours(2));
        Assert.Equal((0, earned), (Pile(goods).count, Pile(coins).count));
    }

    [Fact]
    public void An_improved_glassworks_has_melted_as_fast_as_it_does_in_play()
    {
        Begin("works_sand");
        Panel("Glassworks Stacks").SetLevel(1, isUpgrade: true);
        Panel("Glassworks Stacks").SetLevel(2, isUpgrade: true);
        Fill("Glassworks In", Item.Sand);
        Pile("Glassworks Out").RemoveAllResources();
        Live(30);
        int melted = Pile("Glassworks Out").count;
        Pile("Glassworks Out").RemoveAllResources();
        ComeBackAfter(TimeSpan.FromSeconds(30));
        Assert.InRange(Pile("Glassworks Out").count, melted - 3, melted + 3);
    }

    [Fact]
    public void A_house_has_earned_for_the_time_and_nothing_for_the_start_itself()
    {
        Begin("vacuum_3");
        foreach (string house in (string[])["House A Coins", "House B Coins", "House C Coins"])
            Pile(house).RemoveAllResources();
        for (int i = 0; i < 3; i++)
            ComeBackAfter(TimeSpan.Zero);
        Assert.Equal((0, 0), (Pile("House A Coins").count, Pile("House B Coins").count));
        // Nobody lives in the second yet, and the third isn't built.
        ComeBackAfter(TimeSpan.FromMinutes(5));
        Assert.Equal((15, 15, 0),
            (Pile("House A Coins").count, Pile("House B Coins").count, Pile("House C Coins").count));
    }

    [Fact]
    public void What_was_finished_meanwhile_is_celebrated_and_the_camera_stays_with_the_hero()
    {
        Begin("basin");
        BeRich();
        Go(Panel("Water Basin").transform.Position);
        stage.Run(2);
        Panel("Water Basin").Buy();
        stage.Run(1);
        ComeBackAfter(TimeSpan.FromMinutes(10));
        bool isTold = false;
        for (int i = 0; i < 80; i++)
        {
            stage.Run(0.1);
            var middle = Camera.Main!.GetCameraCenterFloorPoint(0);
            Assert.InRange(Vector3.Distance(middle, player.Hero.transform.Position), 0, 8);
            isTold |= UIManager.GetModule<UIRibbon>()!.IsShowed;
        }
        Assert.True(isTold, "nobody tells that the basin is ready");
    }

    [Fact]
    public void A_row_that_was_just_bought_grows()
    {
        Begin("can");
        Panel("Corn Bed A Rows").SetLevel(1, isUpgrade: true);
        stage.Frames(2);
        Restart();
        var plants = Find("Corn Bed A").GetAllInChildren<PlantCell>();
        Assert.Equal((8, 8), (plants.Count, plants.Count(static one => one.state == PlantCell.State.Dry)));
    }
}
