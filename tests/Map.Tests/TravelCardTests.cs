using System.Linq;
using Dunefall.Content.Items;
using Dunefall.Content.Journeys;
using Dunefall.Game.Expeditions.Screens;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Hud;
using Dunefall.Testing;
using Xunit;

namespace Dunefall.Content.Tests;

public sealed class TravelCardTests : OnStage
{
    /// <summary>There isn't room for everything: the hero sees what is rare there, and then the best of what he found,
    /// also what nobody has promised him.</summary>
    [Fact]
    public void The_card_tells_what_can_be_found_and_what_was_found()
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
        finds.Add(Item.Cap, 74);
        Assert.Equal([Item.Cap.name, Item.Lantern.name, Item.Seeds.name, "goal_wren"], Shown(TypeScreen.Leave));
    }

    [Fact]
    public void Whoever_has_what_he_came_for_is_done_whatever_else_there_is_to_do()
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
