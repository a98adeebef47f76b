using System.Linq;
using Dunefall.Content.Items;
using Dunefall.Content.Journeys;
using Dunefall.Game.Expeditions.Screens;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Hud;
using Xunit;

namespace Dunefall.Map.Tests;

public sealed class TravelCardTests : OnStage
{
    /// <summary>The card has room for three or four things: rare ones before the journey, and the best of what the hero
    /// has found afterwards, even if it wasn't announced.</summary>
    [Fact]
    public void The_card_of_a_journey_shows_its_rare_finds_before_and_the_best_finds_afterwards()
    {
        Village.Enter(folder);
        stage.Run(0.5);
        Destinations.Loneranch.EnableEvent("Wren");
        var finds = Destinations.Loneranch.CurrentExpeditionLevelData.ResourcesData;
        foreach (var item in finds.AvailableResources)
            finds.Add(item, 2);
        Assert.Equal([Item.Iron.name, Item.Gear.name, Item.Seeds.name], Shown(TypeScreen.Enter));
        Assert.Equal([Item.Corn.name, Item.Iron.name, Item.Gear.name, Item.Seeds.name], Shown(TypeScreen.Complete));
        finds.Add(Item.Lantern, 1);
        Destinations.Loneranch.Reach(Destinations.Wren);
        Assert.Equal([Item.Gear.name, Item.Lantern.name, Item.Seeds.name, "goal_wren"], Shown(TypeScreen.Leave));
        finds.Add(Item.Coin, 74);
        Assert.Equal([Item.Coin.name, Item.Lantern.name, Item.Seeds.name, "goal_wren"], Shown(TypeScreen.Leave));
    }

    [Fact]
    public void A_journey_is_100_percent_complete_once_the_hero_has_everything_he_came_for()
    {
        Village.Enter(folder);
        stage.Run(0.5);
        Destinations.Loneranch.EnableEvent("Wren");
        var goal = Destinations.Loneranch.CurrentExpeditionLevelData.GoalData;
        goal.questsCount = 4;
        goal.questsCompleteCount = 1;
        Destinations.Loneranch.Reach(Destinations.Wren);
        Shown(TypeScreen.Leave);
        Assert.Equal("25%", UIManager.GetModule<UIExpeditionPopup>()!.questsCompleteText.text);
        Destinations.Loneranch.Reach(Destinations.Seeds);
        Shown(TypeScreen.Complete);
        Assert.Equal("100%", UIManager.GetModule<UIExpeditionPopup>()!.questsCompleteText.text);
    }

    string[] Shown(TypeScreen face)
    {
        var popup = UIManager.GetModule<UIExpeditionPopup>()!;
        popup.Show("", face, Destinations.Loneranch);
        stage.Run(0.5);
        string[] shown =
            [.. popup.resourceSlots.GetAllInChildren<UIResourceSlot>().Select(static one => one.Info!.key)];
        popup.Hide();
        stage.Run(0.5);
        return shown;
    }
}
