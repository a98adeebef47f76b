/*
 * Plays an inventory against the list of resources and the popups that announce gains, on a stage
 * whose time the tests move forward themselves. The constructor builds the scene, in which the
 * list and InventoryAddAnimation both follow inventory and skip item G through their blacklists.
 * Tests change the inventory with Give or Collection.Remove, let frames or seconds pass, and then
 * read the rows through Shown or the gains through Popups. The frames matter, since the interface
 * catches up with the inventory while they run.
 */
using System.Linq;
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Popups;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Hud;
using Dunefall.Game.Inventory.Items;
using Xunit;

namespace Dunefall.Game.Tests.Inventory;

public sealed class ResourceListTests : OnStage
{
    readonly CommonItem[] items =
    [
        .. "ABCDEFG".Select(static letter =>
            new CommonItem { name = letter.ToString(), icon = Sprite.Icon(letter.ToString()) }),
    ];
    readonly CharacterInventory inventory;
    readonly UIResourceList list;
    readonly UIResourceListSorting sorting;

    public ResourceListTests()
    {
        var root = new InventoryRoot { elements = [.. items] };
        inventory = new CharacterInventory { root = root, externalSave = true, externalKey = "bag" };
        var hero =
            new SceneObject("Hero") { new DiNode(), inventory, new InventoryAddAnimation { blacklist = [items[6]] } };
        var content =
            Ui.Object("Content", Anchor.TopLeft, new(200, 0), default, new VerticalLayout { fitsHeight = true });
        var scroll = new ScrollView { content = (RectTransform)content.transform };
        list = new UIResourceList
        {
            scrollRect = scroll, panelTemplate = new Template("Panel", Panel), blackList = [items[6]]
        };
        sorting = new UIResourceListSorting { uiResourceList = list };
        stage.Add(new SceneObject("Scene")
        {
            new DiNodeExternal { references = [inventory] },
            hero,
            Ui.OnScreen("Interface", new UIManager(),
                Ui.Object("List", Anchor.TopLeft, new(200, 45), default, scroll, list, sorting, content),
                Ui.Object("Popups", Anchor.Fill, default, default,
                    new PopupsController { availablePopups = [new Template("Gain", Gain)] })),
        });
        stage.Frames();
    }

    /// <summary>
    /// The row height of 45 returns in the scrolling test, which computes the end of the list from
    /// it.
    /// </summary>
    static SceneObject Panel()
    {
        var icon = new Image();
        var count = new Label();
        var select = new SceneObject("Select");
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

    /// <summary>
    /// The width of 75 is also the distance that the tests expect between neighbouring popups.
    /// </summary>
    static SceneObject Gain()
    {
        var icon = new Image();
        var text = new Label();
        var none = new Label();
        return Ui.Object("Gain", Anchor.Centre, new(75), default, icon, text, none,
            new CountIconPopup { image = icon, text = text, text2 = none });
    }

    /// <summary>The items in the list with their amounts, from top to bottom. A star marks highlighted ones.</summary>
    string Shown => string.Join(" ",
        list.panelsParent.Children.ToArray().Select(static child => child.Get<UIResourceSlotPanel>()!)
            .Select(static panel =>
                panel.element.name + panel.resourceCount.text + (panel.backSelect.ActiveSelf ? "*" : "")));

    /// <summary>
    /// A letter stands for its item, so "BB" adds two pieces of B. The whole string is added before
    /// the frames run, as if it had come from one chest.
    /// </summary>
    void Give(string names)
    {
        foreach (char name in names)
            inventory.AddInventoryItem(items[name - 'A'], 1);
        stage.Frames();
    }

    [Fact]
    public void Each_item_has_its_own_place_in_the_list_to_which_it_returns_after_it_had_run_out()
    {
        Give("CABBG");
        Assert.Equal("A1 B2 C1", Shown);
        inventory.Collection.Remove(items[0], 1);
        stage.Frames();
        Assert.Equal("B2 C1", Shown);
        Give("AB");
        Assert.Equal("A1 B3 C1", Shown);
    }

    /// <summary>The list has room for five items. The sixth can only be seen by scrolling.</summary>
    [Fact]
    public void An_item_that_changes_is_highlighted_at_the_top_for_three_seconds_and_then_returns_to_its_place()
    {
        // While A to E arrive, everything fits and nothing needs a highlight. F makes six rows and
        // would be out of sight, so it alone gets a star.
        Give("ABCDEF");
        Assert.Equal("F1* A1 B1 C1 D1 E1", Shown);
        stage.Run(3.1);
        Assert.Equal("A1 B1 C1 D1 E1 F1", Shown);
        Give("D");
        // When the list is read after the 2.5 seconds, D has been highlighted for about 3.5 and is
        // back in its place, while B is at about 2.5 and stays on top. Of two highlighted items
        // the earlier one stands first.
        stage.Run(1);
        Give("B");
        Assert.Equal("D2* B2* A1 C1 E1 F1", Shown);
        stage.Run(2.5);
        Assert.Equal("B2* A1 C1 D2 E1 F1", Shown);
        // Five rows fit without scrolling, so B loses its star before its three seconds are over.
        inventory.Collection.Remove(items[5], 1);
        stage.Frames(2);
        Assert.Equal("A1 B2 C1 D2 E1", Shown);
    }

    [Fact]
    public void Nothing_moves_in_the_list_while_a_finger_is_on_it()
    {
        Give("ABCDEF");
        stage.Run(3.1);
        list.scrollRect.Position = 20;
        Touches.Script.Press(Ui.PixelOf((RectTransform)list.transform));
        stage.Frames();
        // The amount may change under the finger, but neither the order nor the scroll position.
        // The highlight is put off until the release.
        Give("E");
        Assert.Equal(("A1 B1 C1 D1 E2 F1", 20), (Shown, list.scrollRect.Position));
        Touches.Script.Release();
        stage.Frames(2);
        Assert.Equal("E2* A1 B1 C1 D1 F1", Shown);

        // The list becomes so short that it can't be scrolled any more, and then long again.
        stage.Run(3.1);
        Touches.Script.Press(Ui.PixelOf((RectTransform)list.transform));
        stage.Frames();
        // This happens with the finger still down, and five rows no longer scroll. The release
        // must be noticed all the same; otherwise the list would believe itself held and F could
        // not move to the top.
        inventory.Collection.Remove(items[5], 1);
        stage.Frames(2);
        Touches.Script.Release();
        stage.Frames(2);
        Give("F");
        Assert.StartsWith("F1*", Shown);
    }

    [Fact]
    public void Items_that_are_asked_for_stay_in_sight_until_they_are_released()
    {
        Give("ABCDEF");
        stage.Run(3.1);
        // The null stands for an absent entry and has to be skipped. Two stars belong to A and D,
        // and A must not be in the last of the six rows, the one out of sight.
        sorting.UpdateSorting([items[0], null, items[3]], UIResourceListSorting.UntilReset);
        stage.Frames();
        string asked = Shown;
        Assert.Equal((2, true),
            (asked.Count(static c => c == '*'),
            asked.IndexOf("A1*", System.StringComparison.Ordinal) < asked.LastIndexOf(' ')));
        for (int i = 0; i < 3; i++)
        {
            // Changes to the other four items compete for the top. Once their highlights have
            // expired, the hidden last row must hold neither A nor D.
            Give("BCEF");
            stage.Run(3.1);
            Assert.DoesNotContain(Shown.Split(' ')[^1][..1], "AD");
        }
        sorting.ResetToPriority([items[0], null, items[3]]);
        stage.Frames();
        Assert.DoesNotContain("*", Shown);
    }

    [Fact]
    public void A_list_in_which_nothing_changes_needs_no_new_memory()
    {
        sorting.Wanted = items[5];
        Give("ABCDEF");
        sorting.UpdateSorting([items[0]], UIResourceListSorting.UntilReset);
        // Four seconds let the three-second highlights expire, while A stays highlighted and F
        // wanted, so both features are at work during the measurement. The counter belongs to this
        // thread, so tests on other threads don't disturb it.
        stage.Run(4);
        long before = GC.GetAllocatedBytesForCurrentThread();
        stage.Run(1);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    [Fact]
    public void An_item_that_has_to_be_brought_somewhere_stays_in_sight()
    {
        // By its place F would be sixth and out of sight. As the wanted item it has to stay among
        // the first five rows, even when another item has just moved to the top.
        sorting.Wanted = items[5];
        Give("ABCDEF");
        for (int i = 0; i < 5; i++)
        {
            stage.Run(3.1);
            Give("ABCDE"[i].ToString());
            Assert.Contains("F1", Shown.Split(' ')[..5].Select(static one => one.TrimEnd('*')));
        }
    }

    [Fact]
    public void A_long_list_can_be_scrolled_and_returns_to_its_top_after_a_change()
    {
        Give("ABC");
        Assert.False(list.scrollRect.Enabled);
        Give("DEF");
        stage.Frames();
        Assert.True(list.scrollRect.Enabled);
        list.countShowSlots = 3;
        Give("A");
        // Far too large on purpose: the position is limited to the content minus the visible part,
        // 6 * 45 - (3 * 45 + 20) = 115.
        list.scrollRect.Position = 1000;
        Assert.Equal(6 * 45 - (3 * 45 + 20), list.scrollRect.Position, 0.1f);
        Give("B");
        Assert.Equal(0, list.scrollRect.Position);

        // Two items at once, as from a chest.
        stage.Run(3.1);
        Give("FE");
        Assert.Equal(0, list.scrollRect.Position);
    }

    [Fact]
    public void Items_gained_in_quick_succession_are_added_up_and_shown_side_by_side()
    {
        Give("B");
        stage.Run(0.05);
        // These pieces arrive before the popup for the first B is due and join its count, 1 + 2 =
        // 3. Taking A away again doesn't reduce its gain, and G is on the blacklist, so two popups
        // follow.
        Give("BBAG");
        inventory.Collection.Remove(items[0], 1);
        Assert.Empty(Popups);
        stage.Run(0.12);
        Assert.Equal(["+3", "+1"], Popups.Select(static popup => popup.text.text));
        Assert.Equal(75, Popups[1].rectTransform.anchoredPosition.X - Popups[0].rectTransform.anchoredPosition.X, 0.1f);
        // The popup of B is still visible, so the piece raises it to +4 instead of opening a third
        // one.
        Give("B");
        stage.Run(0.15);
        Assert.Equal(["+4", "+1"], Popups.Select(static popup => popup.text.text));
        stage.Run(1);
        Assert.Empty(Popups);
        Assert.Empty(stage.Problems);
    }

    /// <summary>The last two things of the chest were gained before the others, so their counts have run out by
    /// now.</summary>
    [Fact]
    public void Gains_of_a_chest_are_never_written_over_each_other()
    {
        Give("DC");
        stage.Run(2);
        foreach (string part in (string[])["AB", "D", "C", "A"])
        {
            Give(part);
            stage.Run(0.15);
            // The inner loop compares a popup with those before it, so every pair is checked once.
            // Two may share a column if they are 60 apart in height.
            var places = Popups.Select(static popup => popup.rectTransform.anchoredPosition).ToArray();
            for (int i = 0; i < places.Length; i++)
                for (int k = 0; k < i; k++)
                    Assert.True(System.Math.Abs(places[i].X - places[k].X) >= 75
                        || System.Math.Abs(places[i].Y - places[k].Y) >= 60, string.Join(" ", places));
        }
    }

    CountIconPopup[] Popups => [.. UIManager.GetModule<PopupsController>()!.GetAllInChildren<CountIconPopup>()];
}
