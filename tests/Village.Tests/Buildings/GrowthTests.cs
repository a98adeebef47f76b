using System.Linq;
using Dunefall.Content.Items;
using Dunefall.Game.Interface;
using Dunefall.Game.Upgrades.Panels;
using Xunit;

namespace Dunefall.Content.Tests.Buildings;

public sealed class GrowthTests : InStory
{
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
        stage.Clock.framesPerSecond = 20;
        stage.RunUntil(() => !Panel(rooms).IsProcessUpdate, seconds: 200);
        UIRibbon.Tell("Other news");
        var ribbon = UIManager.GetModule<UIRibbon>()!;
        var popup = UIManager.GetModule<UP_Popup>()!;
        stage.RunUntil(() => popup.IsShowed, seconds: 20);
        Assert.False(ribbon.sceneObject.ActiveSelf);
        Assert.Equal(values, string.Join(", ", popup.GetAllInChildren<UP_PopupSlot>()
            .Select(static line => $"{line.oldValue.text} {line.newValue.text}")));
    }
}
