/*
 * Tests the craft table: its queue of three places, the cards of its recipes, its messages and
 * lesson, and what remains of all this after a save and a new start. Make presses the button of a
 * card, time makes the first waiting item complete, and CollectAll moves finished items to the
 * bag. Queue shows the states of the places in between. Most numbers follow from the planks, of
 * which one craft takes 10 wood and 5 seconds and gives 7. After Start or Restart, objects of the
 * scene have to be looked up again, which Table does at each use.
 */
using System.IO;
using System.Linq;
using Dunefall.Content.Items;
using Dunefall.Content.Recipes;
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Crafting;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Player.Pickups;
using Dunefall.Game.Quests.GameConditions;
using Dunefall.Game.Remote;
using Dunefall.Game.Remote.Texts;
using Dunefall.Game.Upgrades.Buildings;
using Dunefall.Game.Upgrades.Panels;
using Xunit;
using State = Dunefall.Game.Crafting.UICraftTableRecipeSlot.State;

namespace Dunefall.Village.Tests.Crafting;

public sealed class CraftTableTests : InGame
{
    /// <summary>
    /// Asks the manager at each use and keeps nothing, so tests may go on using it after a new
    /// start.
    /// </summary>
    static UICraftTable Table => UIManager.GetModule<UICraftTable>()!;

    /// <summary>
    /// Copies the states in the present order of the places. The copy doesn't change later, so it
    /// is taken anew for each check.
    /// </summary>
    static State[] Queue => [.. Table.recipeSlots.Select(static place => place.CurrentState)];

    /// <summary>
    /// Calls the handler of the card directly, so the table needn't be open. If the queue is full
    /// or the tool has reached its highest level, the call changes nothing.
    /// </summary>
    static void Make(Craft craft) => Table.Find(craft.recipe)!.uiCraftSlot.OnCraftClick();

    /// <summary>
    /// Searches from the beginning after each click, since collecting changes the places. The loop
    /// ends when no place is complete, so whatever is ready has to fit into the bag. The test with
    /// a full bag therefore clicks just once.
    /// </summary>
    void CollectAll()
    {
        while (Table.recipeSlots.Find(static place => place.CurrentState == State.Complete) is { } ready)
            ready.OnGetClick();
        stage.Frames();
    }

    [Fact]
    public void The_craft_table_makes_one_item_after_the_other_and_keeps_them_until_they_are_collected()
    {
        Bag.Add(Item.Wood, 45);
        // Asks for four crafts though there are three places. The fourth must cost nothing: 45 - 3
        // * 10 leaves 15 wood.
        for (int i = 0; i < 4; i++)
            Make(Craft.Plank);
        Assert.Equal((15, 0), (Bag.GetAmount(Item.Wood), Bag.GetAmount(Item.Plank)));
        // All three places have the state Craft, but the table works on the first alone. IsWaiting
        // tells the others apart.
        Assert.Equal([false, true, true], Table.recipeSlots.Select(static place => place.IsWaiting));

        stage.Run(5);
        Assert.Equal([State.Complete, State.Craft, State.Craft], Queue);
        CollectAll();
        // Collecting has freed a place, so the craft that was refused before is accepted now, and
        // 15 wood become 5.
        Make(Craft.Plank);
        Assert.Equal((5, 7), (Bag.GetAmount(Item.Wood), Bag.GetAmount(Item.Plank)));
        // Three crafts of 5 seconds are left. They add 21 planks to the 7 that were collected
        // before.
        stage.Run(15);
        CollectAll();
        Assert.Equal((5, 28), (Bag.GetAmount(Item.Wood), Bag.GetAmount(Item.Plank)));
        Assert.Equal([State.None, State.None, State.None], Queue);
        Assert.Equal(4, Table.GetRecipeCraftCount(Craft.Plank.recipe));
        Assert.Empty(stage.Problems);
    }

    /// <summary>The hero stands behind the table and carries more sand than fits, so a sign hangs over him.</summary>
    [Fact]
    public void The_sign_over_the_craft_table_never_covers_the_sign_over_the_hero()
    {
        Bag.Add(Item.Wood, 10);
        Bag.Add(Item.Sand, 1000);
        player.Hero.Get<Rigidbody>()!.Position =
            SceneManager.Find<CraftTable>()!.transform.Position + new Vector3(0, 0, 1.5f);
        Make(Craft.Plank);
        stage.Run(1);
        // The lower bound 0 demands that the wheel is drawn at all, and the upper one that it
        // comes before the sign of the hero and so lies behind it.
        Assert.InRange(OrderOf("Gold Wheel"), 0, OrderOf("Full") - 1);
        stage.Run(5);
        // The wheel disappears when the planks are ready, hence -1. The sign with the product
        // takes its place and must obey the same order.
        Assert.Equal((State.Complete, -1), (Queue[0], OrderOf("Gold Wheel")));
        Assert.InRange(OrderOf("Product"), 0, OrderOf("Full") - 1);
    }

    /// <summary>Returns the position in the order of drawing, from back to front, or -1 if the thing isn't
    /// drawn.</summary>
    static int OrderOf(string name)
    {
        // Signs over things in the village are on canvases in the world. Elements of the same name
        // on other canvases are passed over.
        var seen = CanvasRunner.Elements;
        for (int i = 0; i < seen.Length; i++)
            if (seen[i].Graphic is { } one && one.sceneObject.name == name && one.GetInParents<Canvas>()!.isInWorld)
                return i;
        return -1;
    }

    /// <summary>The hero starts two crafts of 5 seconds each. The parameters are the seconds for which the game is
    /// closed, and those that the second craft still takes once the first is ready.</summary>
    [Theory]
    [InlineData(0, 5)]
    [InlineData(7, 3)]
    [InlineData(3600, 0)]
    [InlineData(-3600, 5)]
    public void The_craft_table_works_on_while_the_game_is_closed_and_loses_nothing(int seconds, int left)
    {
        Bag.Add(Item.Wood, 20);
        Make(Craft.Plank);
        Make(Craft.Plank);
        Save();
        // After 7 seconds, 5 have completed the first craft and 2 have gone into the second, which
        // leaves 3. An hour finishes both. A clock that was put back by an hour counts as no time,
        // so the second still needs its 5.
        stage.Clock.Skip(TimeSpan.FromSeconds(seconds));
        Start();
        Assert.Equal(0, Bag.GetAmount(Item.Wood));
        stage.RunUntil(() => Queue[0] == State.Complete, seconds: 6);
        stage.Frames();
        // Allows for up to a second that passes until the first craft is seen to be complete, but
        // not below 0.
        Assert.InRange(Table.recipeSlots[1].ProcessTimer.RemainingTime, Math.Max(0, left - 1), left);

        // Finished items are neither lost nor made twice.
        CollectAll();
        Start();
        stage.Run(6);
        CollectAll();
        // Two crafts give 14 planks in all, though the table was collected before and after
        // another start.
        Assert.Equal((0, 14), (Bag.GetAmount(Item.Wood), Bag.GetAmount(Item.Plank)));
        Assert.Empty(stage.Problems);
    }

    /// <summary>A step that waits for planks saves the game at the very moment when they enter the bag.</summary>
    [Fact]
    public void A_save_at_the_moment_of_collecting_contains_the_product_exactly_once()
    {
        Bag.Add(Item.Wood, 10);
        Make(Craft.Plank);
        stage.Run(6);
        // The order of these two handlers matters. They are called in the order in which they were
        // added, so the game is saved first and the file read afterwards.
        Bag.OnSlotChanged += static _ => User.GetData().SaveData();
        byte[]? atThatMoment = null;
        string save = Path.Combine(folder, "persistent", "Saves", "save_default.json");
        // Keeps the first content it reads, which belongs to the moment when the planks enter the
        // bag. Later changes of the bag don't replace it.
        Bag.OnSlotChanged += _ => atThatMoment ??= File.ReadAllBytes(save);
        CollectAll();
        // Puts the file of that moment back and starts from it. Collecting again must lead to 7
        // planks: 0 would mean that they were lost, and 14 that they were both in the bag and at
        // the table.
        File.WriteAllBytes(save, atThatMoment!);
        Start();
        stage.Run(1);
        CollectAll();
        Assert.Equal(7, Bag.GetAmount(Item.Plank));
    }

    [Fact]
    public void A_product_that_does_not_fit_into_the_bag_stays_at_the_craft_table()
    {
        Bag.Add(Item.Wood, 12);
        Make(Craft.Plank);
        stage.Run(6);
        // The 2 pieces of wood that are left already exceed this limit, so there is no room for
        // planks.
        Bag.SetMaxItems(1);
        CollectAllOnce();
        Assert.Equal((State.Complete, 0), (Queue[0], Bag.GetAmount(Item.Plank)));
        Bag.SetMaxItems(1000);
        CollectAllOnce();
        Assert.Equal((State.None, 7), (Queue[0], Bag.GetAmount(Item.Plank)));

        // Clicks once and doesn't repeat. With the bag full the place stays complete, and
        // CollectAll would never come to an end.
        void CollectAllOnce() => Table.recipeSlots[0].OnGetClick();
    }

    /// <summary>The hero has just enough for one product. Its card stays in the open list while the product is being
    /// made, and afterwards.</summary>
    [Fact]
    public void The_card_of_a_thing_that_is_made_only_once_asks_for_nothing_more_once_it_is_begun()
    {
        Table.Show();
        foreach (var card in (UICraftTable.CraftTableSlot[])
            [Table.Find(Craft.Burner.recipe)!, Table.Find(Craft.WateringCan.recipe)!])
        {
            card.isUnlock = true;
            Table.UpdateSlots();
            // Shows that the marks work before the resources arrive. Without this, the zeros below
            // could come from a card that marks nothing.
            Assert.NotEqual(0, Missing(card));
            foreach (var (item, count) in card.Info.recipe)
                Bag.Add(item, count);
            stage.Frames(2);
            Assert.Equal(0, Missing(card));
            card.uiCraftSlot.OnCraftClick();
            stage.Frames(2);
            // The craft has used up the resources, so the bag is empty again. The card must not
            // mark them as lacking, since the thing won't be made a second time.
            Assert.Equal((0, 0), (Bag.GetAmount(card.Info.recipe[0].item), Missing(card)));
        }
        stage.Run(60);
        CollectAll();
        stage.Frames(2);
        Assert.Equal(0, Missing(Table.Find(Craft.Burner.recipe)!));

        // A slot counts as lacking if its mark is active or its number has the colour for too
        // little, so one leftover sign of either kind is enough to fail.
        static int Missing(UICraftTable.CraftTableSlot card) => card.uiCraftSlot.recipeSlots
            .Count(static slot => slot.whenLacking!.IsActive || slot.countText.colour == NeedWell.TooLittle);
    }

    /// <summary>The craft table makes the can, the burner and the boots, and benches make the pickaxe and the
    /// vacuum.</summary>
    [Fact]
    public void Every_tool_that_can_be_made_again_gets_better_by_that()
    {
        foreach (var card in Table.slots)
            if (card.Product is EquipmentItem tool)
            {
                card.isUnlock = true;
                foreach (var (item, count) in card.Info.recipe)
                    Bag.Add(item, count);
                // The table judges by the tool the hero owns whether it can be made once more, so
                // a tool is put into his inventory and raised level by level.
                var own = new EquipmentItemSlot(tool);
                player.Hero.Get<CharacterInventory>()!.AddCustomTypeItem(own);
                // Each pass compares one step, then sets the owned tool to that level and moves
                // on. The loop ends at the last tier, or earlier if the table doesn't offer the
                // next one. Asking uses up no resources, so one set is enough.
                for (int level = 1; level < tool.TiersCount && Table.IsCanAddCraft(card); own.SetLevel(level++))
                    Check(tool, level);
            }
        // Benches that aren't active yet are included, as their tools have to get better too.
        foreach (var bench in SceneManager.FindAll<UpgradeBenchEquipment>(includeInactive: true))
            for (int level = 1; level < bench.GetLevelsInfo().Count; level++)
                Check(bench.equipmentItem, level);

        // At least one value must be higher than in the tier before. The tier at index 1 is level
        // 2, which is why the message adds 1.
        static void Check(EquipmentItem tool, int level) => Assert.True(
            tool.tiers[level].levelMagntiude.magnitudes.Any(one =>
                one.value > tool.tiers[level - 1].levelMagntiude.Find(one.magnitude)),
            $"{tool.name} with level {level + 1} is no better than before");
    }

    /// <summary>In this test, a watering can of the second level pours faster.</summary>
    [Fact]
    public void Tools_can_be_improved_up_to_their_highest_level_and_no_further()
    {
        var better = Tool.WateringCan.tiers[1].levelMagntiude;
        // The tiers are shared data of the tool and outlast this test, so the present numbers are
        // kept and put back at the end.
        var numbers = better.magnitudes;
        better.SetArray([(VariableMagnitude.Damage, 2)]);
        foreach (var card in Table.slots)
            card.isUnlock = true;
        Bag.Add(Item.Plank, 100);
        Bag.Add(Item.Stone, 100);
        Bag.Add(Item.Gear, 10);
        // Two levels of the boots and one of the can fill the three places.
        Make(Craft.Boots);
        Make(Craft.Boots);
        Make(Craft.WateringCan);
        // The card counts the can in the queue as made and already shows the next level. Another
        // click must change neither this label nor the resources: the three crafts together take 2
        // gears and 25 planks.
        Assert.Equal("lvl 2", Table.Find(Craft.WateringCan.recipe)!.uiCraftSlot.craftSlot.countText.text);
        Make(Craft.WateringCan);
        Assert.Equal("lvl 2", Table.Find(Craft.WateringCan.recipe)!.uiCraftSlot.craftSlot.countText.text);
        Assert.Equal((8, 75), (Bag.GetAmount(Item.Gear), Bag.GetAmount(Item.Plank)));
        stage.Run(75);
        // Read before the boots are collected, so the ratio below contains nothing but their
        // effect: 12 percent more speed, give or take 0.01.
        float speed = Speed();
        CollectAll();
        Assert.Equal(1.12f, Speed() / speed, 0.01f);
        // The queue is empty and resources are left. If nothing is begun now, the reason is the
        // highest level.
        Make(Craft.WateringCan);
        Make(Craft.Boots);
        Assert.Equal([State.None, State.None, State.None], Queue);
        Assert.True(Bag.GetSlot(Tool.WateringCan, out EquipmentItemSlot? can) && can!.IsMaxLevel());
        better.SetArray(numbers);

        float Speed() =>
            player.Hero.GetInParents<Dunefall.Game.Inventory.Attributes.GameplayAttributes>()!.Find(
                Dunefall.Game.Inventory.Attributes.Attribute.MovementSpeed)!.value;
    }

    [Fact]
    public void Finished_items_are_announced_only_once_and_not_again_after_a_restart()
    {
        Bag.Add(Item.Wood, 10);
        Make(Craft.Plank);
        // Making the planks takes 5 of these 8 seconds, and the message must appear in the rest.
        Assert.True(IsAnnouncedWithin(8));
        Restart();
        // The planks still lie at the table after the restart, so there would be something to
        // announce. It has been announced before and must stay silent.
        Assert.Equal(State.Complete, Queue[0]);
        Assert.False(IsAnnouncedWithin(4));
    }

    /// <summary>The planks become ready while another message is on the screen.</summary>
    [Theory]
    [InlineData(true, true, false), InlineData(false, true, false), InlineData(false, false, true)]
    public void Items_that_the_player_has_seen_at_the_craft_table_are_not_announced_afterwards(
        bool isOpenBefore, bool isOpenLater, bool isAnnounced)
    {
        Bag.Add(Item.Wood, 10);
        Make(Craft.Plank);
        if (isOpenBefore)
            Table.Show();
        stage.Run(4);
        // One of the 5 seconds is left, so the planks become ready while the ribbon is shown and
        // their own message has to wait.
        UIRibbon.Tell("Thank you!");
        stage.RunUntil(static () => Queue[0] == State.Complete, seconds: 2);
        if (isOpenLater)
            Table.Show();
        stage.Run(0.5);
        // The planks are collected in each case. What decides is whether the table was open at
        // some time after they were ready, and not whether they still lie there.
        CollectAll();
        Table.Hide();
        Assert.Equal(isAnnounced, IsAnnouncedWithin(5));
    }

    /// <summary>
    /// Looks ten times a second whether the message is active. It runs the whole time even if the
    /// message was seen early, so the caller knows how much time has passed in either case.
    /// </summary>
    bool IsAnnouncedWithin(double seconds)
    {
        bool isSeen = false;
        for (double passed = 0; passed < seconds; passed += 0.1)
        {
            stage.Run(0.1);
            isSeen |= Table.uiPopupUnlockRecipe.sceneObject.IsActive;
        }
        return isSeen;
    }

    [Fact]
    public void Other_news_waits_until_the_message_about_a_finished_item_has_been_read()
    {
        var message = Table.uiPopupUnlockRecipe.sceneObject;
        var ribbon = UIManager.GetModule<UIRibbon>()!.sceneObject;
        Bag.Add(Item.Wood, 10);
        Make(Craft.Plank);
        stage.RunUntil(() => message.IsActive, seconds: 7);
        stage.Run(1);
        // The message has been up for a second. The ribbon must wait for it, and then come within
        // 4 seconds and not together with it.
        UIRibbon.Tell("Thank you!");
        stage.Run(0.5);
        Assert.Equal((false, true), (ribbon.IsActive, message.IsActive));
        stage.RunUntil(() => ribbon.IsActive, seconds: 4);
        Assert.False(message.IsActive, "the message covers the news");
    }

    /// <summary>The lesson only allows the recipe for planks, and then the place where they are made. Everything else
    /// must look locked.</summary>
    [Fact]
    public void Everything_that_a_lesson_locks_at_the_craft_table_looks_locked()
    {
        var lesson = DiNodeExternal.Get<UICraftTableTutorial>()!;
        lesson.SetTutorial(null, freeSkip: true, UICraftTableTutorial.TypeTutorial.Full);
        Table.Show();
        stage.Run(0.5);
        var planks = Table.Find(Craft.Plank.recipe)!.uiCraftSlot.canvasGroup;
        CanvasGroup[] parts =
        [
            .. Table.slots.Select(static card => card.uiCraftSlot.canvasGroup),
            .. Table.toggles.Select(static tab => tab.canvasGroup),
            .. Table.recipeSlots.Select(static place => place.canvasGroup),
        ];
        Assert.Equal((true, 1), (planks.interactable, planks.alpha));
        // Compares two facts of each part: it can be used exactly if it is drawn with full
        // opacity. A part that is locked but looks open fails, and so does the reverse.
        Assert.All(parts, static part => Assert.Equal(part.interactable, part.alpha == 1));
        Make(Craft.Plank);
        stage.Run(0.5);
        // The lesson has moved on to the place in the queue, so the card for planks is locked now
        // as well.
        Assert.False(planks.interactable);
        Assert.All(parts, static part => Assert.Equal(part.interactable, part.alpha == 1));
        Table.recipeSlots[0].freeSkipButton.Get<Button>()!.Click();
        CollectAll();
        // Collecting ends the lesson, and each part must be usable and opaque again.
        Assert.All(parts, static part => Assert.Equal((true, 1), (part.interactable, part.alpha)));
    }

    /// <summary>The hero's bag is empty. The player opens the table with the key and does only what the hand
    /// shows.</summary>
    [Fact]
    public void The_lesson_at_the_craft_table_can_be_completed_with_one_key()
    {
        var table = SceneManager.Active.Find<CraftTable>()!;
        DiNodeExternal.Get<UICraftTableTutorial>()!.SetTutorial(null, freeSkip: true,
            UICraftTableTutorial.TypeTutorial.Full);
        // The lesson is set before the restart and asked for afterwards, which shows that it is
        // saved.
        Restart();
        var lesson = DiNodeExternal.Get<UICraftTableTutorial>()!;
        Assert.True(lesson.IsTutorial);

        table = SceneManager.Active.Find<CraftTable>()!;
        player.Hero.transform.Position = table.place.transform.Position;
        // The place at the table isn't enabled yet, so the key must do nothing although the hero
        // stands there.
        Press(MenuKey.Confirm);
        Assert.False(Table.IsShow);
        table.place.Enabled = true;
        stage.Run(0.5);
        Press(MenuKey.Confirm);
        Assert.True(Table.IsShow && lesson.content.IsActive);
        // From here each press does the one step that the hand shows: begin the planks, skip the
        // time, collect them.
        Press(MenuKey.Confirm);
        Assert.Equal(State.Craft, Queue[0]);
        Press(MenuKey.Confirm);
        Assert.Equal(State.Complete, Queue[0]);
        Press(MenuKey.Confirm);
        // The hero had no wood, and still 7 planks come out and no wood is left over.
        Assert.Equal((State.None, 0, 7), (Queue[0], Bag.GetAmount(Item.Wood), Bag.GetAmount(Item.Plank)));
        Assert.False(lesson.IsTutorial || lesson.content.IsActive);
        Press(MenuKey.Back);
        Assert.False(Table.IsShow);
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void The_free_skip_of_the_craft_lesson_is_still_free_after_a_restart()
    {
        DiNodeExternal.Get<UICraftTableTutorial>()!.SetTutorial(null, freeSkip: true,
            UICraftTableTutorial.TypeTutorial.Full);
        Table.Show();
        Make(Craft.Plank);
        Restart();
        Table.Show();
        stage.Run(0.5);
        var place = Table.recipeSlots[0];
        // Of the two ways to skip, the free one must be shown and the usual one hidden.
        Assert.Equal((true, false), (place.freeSkipButton.IsActive, place.ProcessTimer.skipButtonGroup!.IsActive));
        place.freeSkipButton.Get<Button>()!.Click();
        Assert.Equal(State.Complete, Queue[0]);
    }

    /// <summary>The wood is enough for two crafts, and the other resources would make a lantern.</summary>
    [Fact]
    public void Pressing_Enter_too_often_at_the_craft_table_neither_makes_another_item_nor_closes_it()
    {
        Bag.Add(Item.Wood, 20);
        Bag.Add(Item.Glass, 3);
        Bag.Add(Item.Iron, 2);
        var table = SceneManager.Active.Find<CraftTable>()!;
        table.place.Enabled = true;
        player.Hero.transform.Position = table.place.transform.Position;
        stage.Run(0.5);
        // The first press opens the table and the next two begin planks, which uses up the 20
        // wood.
        for (int i = 0; i < 3; i++)
            Press(MenuKey.Confirm);
        Assert.True(Table.IsShow);
        Assert.Equal([State.Craft, State.Craft, State.None], Queue);
        // Now nothing on the chosen card can be made. The key must neither move on to the lantern,
        // for which glass and iron are there, nor close the table.
        Press(MenuKey.Confirm);
        Assert.True(Table.IsShow);
        Assert.Equal((3, 2), (Bag.GetAmount(Item.Glass), Bag.GetAmount(Item.Iron)));
    }

    /// <summary>The player presses the locked button. While the queue is full he needs no wood, so nothing is
    /// shown.</summary>
    [Theory]
    [InlineData(0), InlineData(30)]
    public void The_locked_button_for_planks_shows_wood_unless_the_queue_is_full(int wood)
    {
        Bag.Add(Item.Wood, wood);
        Table.Show();
        // Begins one craft for each 10 wood: none at 0, and at 30 three, which fill the queue and
        // empty the bag.
        for (int i = 0; i < wood; i += 10)
            Make(Craft.Plank);
        stage.Run(0.5);
        Table.Find(Craft.Plank.recipe)!.uiCraftSlot.button.button.Click();
        // Without wood the table closes and the camera leaves the hero to show where to find some.
        // With a full queue neither may happen, though the bag is just as empty.
        Assert.Equal((wood > 0, wood == 0), (Table.IsShow, CameraHandler.IsAway));
    }

    /// <summary>The resources left in the bag would make a lantern.</summary>
    [Fact]
    public void Pressing_Enter_too_often_after_collecting_makes_no_other_item()
    {
        Bag.Add(Item.Wood, 10);
        Bag.Add(Item.Glass, 3);
        Bag.Add(Item.Iron, 2);
        // The lantern has to be unlocked, or the table couldn't make it by mistake and the test
        // would prove nothing.
        Table.UnlockRecipe(Craft.Lantern.recipe, updateSlots: true, showPopup: false);
        Make(Craft.Plank);
        stage.Run(6);
        var table = SceneManager.Active.Find<CraftTable>()!;
        table.place.Enabled = true;
        player.Hero.transform.Position = table.place.transform.Position;
        stage.Run(0.5);
        for (int i = 0; i < 3; i++)
            Press(MenuKey.Confirm);
        // After three presses the planks are in the bag, glass and iron are untouched and the
        // table is closed.
        Assert.False(Table.IsShow);
        Assert.Equal((7, 3, 2), (Bag.GetAmount(Item.Plank), Bag.GetAmount(Item.Glass), Bag.GetAmount(Item.Iron)));
    }

    /// <summary>A second tap must hit the same card, also when the marks of new recipes disappear and when an item that
    /// can be made only once is begun.</summary>
    [Fact]
    public void The_cards_of_an_open_craft_table_never_change_places()
    {
        Bag.Add(Item.Wood, 60);
        foreach (var (item, count) in Craft.Burner.recipe.levels[0].info.recipe)
            Bag.Add(item, count);
        Table.UnlockRecipe(Craft.Burner.recipe, updateSlots: true, showPopup: false);
        Table.UnlockRecipe(Craft.Plank.recipe, updateSlots: true, showPopup: false);
        Table.Show();
        stage.Run(0.5);
        // Keeps the places in their first order. The table reorders its own list when items are
        // collected, and the positions must be compared for the same objects.
        UICraftTableRecipeSlot[] places = [.. Table.recipeSlots];
        string[] seen = CardsAndPlaces();
        Make(Craft.Plank);
        Make(Craft.Plank);
        Make(Craft.Burner);
        // Two crafts of planks are done after 10 seconds, and the burner has just been started.
        stage.Run(11);
        Assert.Equal(seen, CardsAndPlaces());
        // Goes through a copy, because the clicks change the list while it is being read. The
        // burner isn't ready and stays.
        foreach (var place in Table.recipeSlots.ToArray())
            place.OnGetClick();
        Make(Craft.Plank);
        stage.Run(60);
        Assert.Equal(seen, CardsAndPlaces());
        // The burner and the new planks are complete. They have moved up to the front of the
        // queue, yet no card or place has changed its position on the screen.
        Assert.Equal([State.Complete, State.Complete, State.None], Queue);
        // The burner can't be made twice, so its card no longer asks for resources. It keeps its
        // place until the table is closed and goes when it is opened again.
        Assert.False(Table.Find(Craft.Burner.recipe)!.uiCraftSlot.getResources.sceneObject.ActiveSelf);
        Table.Hide();
        stage.Run(0.5);
        Table.Show();
        Assert.False(Table.Find(Craft.Burner.recipe)!.uiCraftSlot.sceneObject.ActiveSelf);
        // Opening the table also brings the places back into the order of the queue.
        Assert.Equal([0, 1, 2], Table.recipeSlots.Select(static place => place.transform.SiblingIndex));

        // Joins the name and position of each visible card and adds the positions of the places,
        // so a card that appears, vanishes or moves makes the arrays differ.
        string[] CardsAndPlaces() =>
        [
            .. from card in Table.slots
               where card.uiCraftSlot.sceneObject.ActiveSelf
               select card.recipe.name + card.uiCraftSlot.transform.Position,
            .. from place in places select place.transform.Position.ToString(),
        ];
    }

    [Fact]
    public void An_unknown_recipe_in_the_save_loses_only_its_own_entry()
    {
        Bag.Add(Item.Wood, 20);
        Make(Craft.Plank);
        Make(Craft.Plank);
        Save();
        Assert.True(SaveService.GetExternalSaveData("ui_craft_table", out CraftTableSave.SaveDataNew? save));
        // Spoils one entry of the queue and one of the cards in a save that is otherwise complete,
        // and writes it back before the new start.
        save.dataRecipeSlots[0].recipe = "Flying Carpet";
        save.dataSlots[1].key = "Flying Carpet";
        SaveService.SetExternalSaveData("ui_craft_table", save);
        DiNodeExternal.Get<SaveService>()!.ForceSave();
        Start();
        // The first of two crafts is lost with its name. The second moves up and is worked on at
        // once instead of waiting for something that doesn't exist.
        Assert.Equal([State.Craft, State.None, State.None], Queue);
        Assert.False(Table.recipeSlots[0].IsWaiting);
        // Problems may be reported here, but each must name the unknown recipe.
        Assert.All(stage.Problems, static problem => Assert.Contains("Flying Carpet", problem));
    }

    /// <summary>The queue is saved in the layout of the first versions, which had no queue, or in today's. The version
    /// number doesn't tell which one it is.</summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void Saves_of_the_craft_table_can_be_read_in_their_old_and_their_new_layout(bool isOld)
    {
        const string old = """
            {"presets":[{"key":"Plank Craft Table Recipe","isUnlock":true,"countCraft":7,"timer":30,"timestamp":"now","needReplay":true},
            {"key":"Burner Craft Table Recipe","isUnlock":true}]}
            """;
        var burner = Table.Find(Craft.Burner.recipe)!;
        Assert.False(burner.isUnlock);
        // Brings the table into the state that the old text describes: burner unlocked, planks
        // made 7 times and one craft running. Both layouts can then be held against the same
        // results.
        burner.isUnlock = true;
        Table.Find(Craft.Plank.recipe)!.countCraft = 7;
        Bag.Add(Item.Wood, 10);
        Make(Craft.Plank);
        Save();
        // Replaces the saved table by the old layout, with the present time filled in so that the
        // craft counts as just begun. In the other case the save stays as the game wrote it.
        if (isOld)
            SaveService.SetExternalSaveData("ui_craft_table", old.Replace("now", StringUtilities.GetTimestampString()));
        // Both cases get the same version, so the layout has to be recognised by the content.
        Preferences.Set("AppVersion", "1.3.1");
        Preferences.Flush();
        DiNodeExternal.Get<SaveService>()!.ForceSave();
        Start();
        Assert.Equal((true, 7),
            (Table.Find(Craft.Burner.recipe)!.isUnlock, Table.GetRecipeCraftCount(Craft.Plank.recipe)));
        Assert.Equal([State.Craft, State.None, State.None], Queue);
        Assert.Empty(stage.Problems);
    }

    /// <summary>The story unlocks the recipe again if the hero no longer has the burner.</summary>
    [Fact]
    public void A_lost_burner_can_be_made_again()
    {
        Table.Find(Craft.Burner.recipe)!.isUnlock = true;
        // Twice the resources, so that a lack of them can't be the reason when the burner isn't
        // offered again.
        foreach (var (item, count) in Craft.Burner.recipe.levels[0].info.recipe)
            Bag.Add(item, 2 * count);
        Make(Craft.Burner);
        stage.Run(60);
        // The burner lies finished at the table, then in the bag, and both times the hero counts
        // as having it. Only when it is removed may the recipe return.
        Assert.False(CanBeMadeAgain());
        CollectAll();
        Assert.False(CanBeMadeAgain());
        Bag.RemoveSlot(Tool.Burner);
        Assert.True(CanBeMadeAgain());

        // Asks by starting the wish of the story anew, which may unlock the recipe, and then reads
        // whether the card is shown. It therefore changes the table and is no mere query.
        bool CanBeMadeAgain()
        {
            var wish = new OnBuildingUpdgraded
            {
                building = Find("Glassworks").Get<IUpgradePanelHolder>(), craftRecipe = Craft.Burner.recipe
            };
            wish.InitCondition(Find("Glassworks"));
            stage.Frames();
            Table.UpdateSlots();
            return Table.Find(Craft.Burner.recipe)!.uiCraftSlot.sceneObject.IsActive;
        }
    }

    [Fact]
    public void The_story_leads_the_hero_back_to_the_craft_table_only_when_everything_is_ready()
    {
        Bag.Add(Item.Wood, 20);
        // The wish needs 100 crafts, so the two below don't fulfil it and it still has to decide
        // where to lead the hero.
        var wish = new IsCraftOnCraftTable
        {
            craftRecipe = Craft.Plank.recipe, countResources = true, needToCraft = 100, target = player.Hero.transform
        };
        wish.InitCondition(player.Hero);
        Make(Craft.Plank);
        Make(Craft.Plank);
        stage.Run(7);
        Assert.Equal([State.Complete, State.Craft, State.None], Queue);
        // After 7 seconds the second craft has run for 2 of its 5. As long as something is being
        // made the wish names no place, and it does so once both are complete.
        Assert.Null(wish.Place);
        stage.Run(7);
        Assert.Equal([State.Complete, State.Complete, State.None], Queue);
        Assert.NotNull(wish.Place);
    }

    [Theory]
    [InlineData(PlovexLanguage.English, "FIRST: CORN BED")]
    [InlineData(PlovexLanguage.German, "ZUERST: MAISBEET")]
    [InlineData(PlovexLanguage.Japanese, "先に トウモロコシ畑")]
    public void A_locked_recipe_says_what_has_to_be_built_first(PlovexLanguage language, string text)
    {
        LocalizationConfig.SetLanguage(language);
        Table.Show();
        // The line joins the word for "first" with the name of the building, so both have to be
        // translated.
        Assert.Equal(text, Table.Find(Craft.WateringCan.recipe)!.uiCraftSlot.conditionText.text);
    }

    [Fact]
    public void Picking_up_a_plan_unlocks_its_recipe_for_good()
    {
        var plan = Item.Plan.CreatePickUpObject(1)!;
        plan.Add(new Blueprint { recipe = Craft.Burner.recipe, pickUpResource = plan.Get<PickUpResource>()! });
        stage.Frames();
        // A plan that merely lies in the village must not unlock anything. This happens when it
        // reaches the inventory.
        Assert.False(Table.Find(Craft.Burner.recipe)!.isUnlock);
        var hero = player.Hero;
        plan.Get<PickUpResource>()!.TweenTo(hero.Get<CharacterInventory>()!, hero.transform);
        stage.Run(1);
        Assert.True(Table.Find(Craft.Burner.recipe) is { isUnlock: true, showNewMarker: true });
        // The message about the plan comes before the one about the recipe.
        Assert.False(Table.uiPopupUnlockRecipe.sceneObject.IsActive);
        stage.RunUntil(() => Table.uiPopupUnlockRecipe.sceneObject.IsActive, seconds: 3);
        // The message must go away by itself, without a click.
        stage.Run(5);
        Assert.False(Table.uiPopupUnlockRecipe.sceneObject.IsActive);
        Restart();
        Assert.True(Table.Find(Craft.Burner.recipe)!.isUnlock);
        Assert.Empty(stage.Problems);
    }
}
