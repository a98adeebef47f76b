using System.Linq;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Popups;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Hud;
using Dunefall.Game.Inventory.Items;
using Dunefall.Testing;
using Xunit;

namespace Dunefall.Game.Tests.Inventory;

public sealed class ResourceListTests : OnStage
{
    readonly CommonItem[] items = [.. "ABCDEFG".Select(static letter => new CommonItem { name = letter.ToString(), icon = Sprite.Icon(letter.ToString()) })];
    readonly CharacterInventory inventory;
    readonly UIResourceList list;
    readonly UIResourceListSorting sorting;

    public ResourceListTests()
    {
        var root = new InventoryRoot { elements = [.. items] };
        inventory = new CharacterInventory { root = root, externalSave = true, externalKey = "bag" };
        var hero = new SceneObject("Hero") { new DiNode(), inventory, new InventoryAddAnimation { blacklist = [items[6]] } };
        var content = Ui.Object("Content", Anchor.TopLeft, new(200, 0), default, new VerticalLayout { fitsHeight = true });
        var scroll = new ScrollView { content = (RectTransform)content.transform };
        list = new UIResourceList { scrollRect = scroll, panelTemplate = new Template("Panel", Panel), blackList = [items[6]] };
        sorting = new UIResourceListSorting { uiResourceList = list, inventoryRoot = root };
        stage.Add(new SceneObject("Scene")
        {
            new DiNodeExternal { references = [inventory] },
            hero,
            Ui.OnScreen("Interface", new UIManager(),
                Ui.Object("List", Anchor.TopLeft, new(200, 45), default, scroll, list, sorting, content),
                Ui.Object("Popups", Anchor.Fill, default, default, new PopupsController { availablePopups = [new Template("Gain", Gain)] })),
        });
        stage.Frames();
    }

    static SceneObject Panel()
    {
        var (icon, count, select) = (new Image(), new Label(), new SceneObject("Select"));
        return Ui.Object(
            "Panel",
            Anchor.TopLeft,
            new(200, 45),
            default,
            icon,
            count,
            select,
            new UIResourceSlotPanel { resourceIcon = icon, resourceCount = count, backSelect = select });
    }

    static SceneObject Gain()
    {
        var (icon, text, none) = (new Image(), new Label(), new Label());
        return Ui.Object("Gain", Anchor.Centre, new(75), default, icon, text, none, new CountIconPopup { image = icon, text = text, text2 = none });
    }

    /// <summary>From the top, those of interest marked.</summary>
    string Shown => string.Join(" ", list.panelsParent.Children.ToArray().Select(static child => child.Get<UIResourceSlotPanel>()!)
        .Select(static panel => panel.element.name + panel.resourceCount.text + (panel.backSelect.ActiveSelf ? "*" : "")));

    void Give(string names)
    {
        foreach (char name in names)
            inventory.AddInventoryItem(items[name - 'A'], 1);
        stage.Frames();
    }

    [Fact]
    public void The_list_follows_the_bag_in_the_order_of_the_items()
    {
        Give("CABBG");
        Assert.Equal("A1 B2 C1", Shown);
        inventory.Collection.Remove(items[1], 2);
        stage.Frames();
        Assert.Equal("A1 C1", Shown);
        Give("B");
        Assert.Equal("A1 B1 C1", Shown);
    }

    [Fact]
    public void What_changed_stands_on_top_for_three_seconds_when_not_all_can_be_seen()
    {
        Give("ABCDEF");
        stage.Run(3.1);
        Give("E");
        stage.Run(1);
        Give("C");
        Assert.Equal("E2* C2* A1 B1 D1 F1", Shown);
        Give("E");
        stage.Run(2.5);
        Assert.Equal("E3* C2* A1 B1 D1 F1", Shown);
        stage.Run(0.4);
        inventory.Collection.Remove(items[1], 1);
        stage.Run(3.1);
        Assert.Equal("A1 C2 D1 E3 F1", Shown);
    }

    [Fact]
    public void What_is_asked_for_stays_on_top_until_it_isnt_any_more()
    {
        Give("ABCDEF");
        stage.Run(3.1);
        sorting.UpdateSorting([items[5], null, items[3]], UIResourceListSorting.UntilReset);
        Give("D");
        stage.Run(10);
        Assert.Equal("F1* D2* A1 B1 C1 E1", Shown);
        sorting.ResetToPriority([items[5], null, items[3]]);
        Assert.Equal("A1 B1 C1 D2 E1 F1", Shown);
        Give("D");
        stage.Run(3.1);
        Assert.Equal("A1 B1 C1 D3 E1 F1", Shown);
    }

    [Fact]
    public void What_has_to_be_carried_somewhere_stays_right_below_the_top_also_when_the_first_piece_comes_later()
    {
        sorting.Wanted = items[5];
        Give("ABCDEF");
        stage.Run(3.1);
        Assert.Equal("F1 A1 B1 C1 D1 E1", Shown);
        Give("D");
        Assert.Equal("D2* F1 A1 B1 C1 E1", Shown);
        sorting.Wanted = null;
        stage.Run(3.1);
        Assert.Equal("A1 B1 C1 D2 E1 F1", Shown);
    }

    [Fact]
    public void A_long_list_is_dragged_and_a_change_shows_its_top_again()
    {
        Give("ABC");
        Assert.False(list.scrollRect.Enabled);
        Give("DEF");
        stage.Frames();
        Assert.True(list.scrollRect.Enabled);
        list.countShowSlots = 3;
        Give("A");
        list.scrollRect.Position = 1000;
        Assert.Equal(6 * 45 - (3 * 45 + 20), list.scrollRect.Position, 0.1f);
        Give("B");
        Assert.Equal(0, list.scrollRect.Position);

        // Out of one chest.
        stage.Run(3.1);
        Give("FE");
        Assert.Equal(0, list.scrollRect.Position);
    }

    [Fact]
    public void Gains_of_one_burst_are_told_together_and_side_by_side()
    {
        Give("B");
        stage.Run(0.05);
        Give("BBAG");
        inventory.Collection.Remove(items[0], 1);
        Assert.Empty(Popups);
        stage.Run(0.12);
        Assert.Equal(["+3", "+1"], Popups.Select(static popup => popup.text.text));
        Assert.Equal(75, Popups[1].rectTransform.anchoredPosition.X - Popups[0].rectTransform.anchoredPosition.X, 0.1f);
        Give("B");
        stage.Run(0.15);
        Assert.Equal(["+4", "+1"], Popups.Select(static popup => popup.text.text));
        stage.Run(1);
        Assert.Empty(Popups);
        Assert.Empty(stage.Problems);
    }

    CountIconPopup[] Popups => [.. UIManager.GetModule<PopupsController>()!.GetAllInChildren<CountIconPopup>()];
}
