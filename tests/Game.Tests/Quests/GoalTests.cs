using System.Linq;
using Dunefall.Engine.Assets;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Places.Spawns;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.Pickups;
using Dunefall.Game.Quests.GameConditions;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Tests.Player;
using Dunefall.Game.Tests.Production;
using Dunefall.Game.Upgrades.Panels;
using Dunefall.Game.Villagers.Homes;
using Dunefall.Game.Villagers.Life;
using Xunit;

namespace Dunefall.Game.Tests.Quests;

/// <summary>Tests the goals that a step of the story can have.</summary>
public sealed class GoalTests : OnStage
{
    ConditionValidator Begin(Condition goal) =>
        stage.Add(new ConditionValidator { conditionArray = { Conditions = [goal] } }, "Step");

    List<ExtractableResource> Rocks()
    {
        var rocks = Enumerable.Range(1, 3).Select(static i => Rock.Compose(pieces: 2, name: $"Rock {i}")).ToList();
        rocks.ForEach(static rock => rock.felledStateDuration = 0);
        rocks.ForEach(rock => stage.Add(rock.sceneObject));
        stage.Run(0.1);
        return rocks;
    }

    [Fact]
    public void Breaking_rocks_makes_progress_with_every_blow_and_counts_rocks_broken_before_the_step()
    {
        var rocks = Rocks();
        var step = Begin(new OnResorcesExtract { resources = rocks, useBlinkTutorial = true });
        stage.Frames();
        rocks[0].Strike(5);
        Assert.Equal(1 / 6f, step.Progress, 0.001f);
        rocks[0].Strike(5);
        rocks[1].Strike(10);
        Assert.Equal((2 / 3f, false), (step.Progress, step.IsDone));
        rocks[2].Strike(10);
        Assert.True(step.IsDone);
        var late = Begin(new OnResorcesExtract { resources = rocks });
        stage.Frames();
        Assert.True(late.IsDone);
    }

    [Fact]
    public void A_goal_to_break_any_rock_is_reached_with_the_first_one()
    {
        var rocks = Rocks();
        var step = Begin(new OnResorcesExtract { resources = rocks, isAny = true });
        stage.Frames();
        rocks[1].Strike(10);
        Assert.True(step.IsDone);
    }

    [Theory]
    [InlineData(false, "", 3)]
    [InlineData(false, "2", 1)]
    [InlineData(true, "", 2)]
    public void A_goal_to_fill_a_pile_counts_new_pieces_and_saves_the_count(bool cargoCheck,
        string remembered, int missing)
    {
        var pile = Mill.Pile(new(1, 9, 1), "Pile");
        pile.save = false;
        stage.Add(pile.sceneObject);
        stage.Run(0.1);
        pile.AddResource(Rock.Stone);
        var goal = new OnAddToCargo { cargo = pile, cargoNeed = 3, cargoCheck = cargoCheck };
        goal.SetSaveData(remembered);
        var step = Begin(goal);
        stage.Frames();
        for (; missing > 0; missing--)
        {
            Assert.False(step.IsDone);
            pile.AddResource(Rock.Stone);
        }
        Assert.Equal((true, 3, "3"), (step.IsDone, goal.currentCount, goal.SaveData));
    }

    [Fact]
    public void A_goal_to_fill_a_pile_can_count_earlier_pieces_even_if_they_are_gone()
    {
        var pile = Mill.Pile(new(1, 9, 1), "Pile");
        pile.save = false;
        stage.Add(pile.sceneObject);
        stage.Run(0.1);
        for (int i = 0; i < 3; i++)
            pile.AddResourceAndTween(Rock.Stone, default, 0.1f);
        pile.RemoveAllResources();
        var step = Begin(new OnAddToCargo { cargo = pile, cargoNeed = 3, countsEarlier = true });
        Assert.False(step.IsDone);
        stage.Frames();
        Assert.True(step.IsDone);
    }

    [Fact]
    public void A_goal_to_receive_villagers_goes_on_with_the_same_number_after_a_restart()
    {
        var before = new OnAnyVillagerArrived { needVillagersCount = 2 };
        var after = new OnAnyVillagerArrived { needVillagersCount = 2 };
        before.InitCondition(new SceneObject());
        new VillageManager().ArriveToVillage(new VillagerRoot(), sendEvents: true);
        after.SetSaveData(before.SaveData);
        after.InitCondition(new SceneObject());
        Assert.Equal((1, 1), (before.currentCount, after.currentCount));
    }

    [Fact]
    public void A_goal_to_carry_items_follows_the_heros_bag_and_continues_in_another_scene()
    {
        var bag = new CharacterInventory { root = new InventoryRoot { elements = [Rock.Stone] } };
        stage.Add(new SceneObject("Hero") { bag, new DiNodeExternal { references = [bag] } });
        stage.Frames();
        bag.Collection.Add(Rock.Stone, 2);
        var goal = new OnPlayerHasItem { item = new CommonItemSerialized(Rock.Stone, 3) };
        var step = Begin(goal);
        stage.Frames();
        Assert.Equal((2, 2 / 3f), (goal.currentCount, goal.Progress));
        bag.Collection.Remove(Rock.Stone, 1);
        bag.Collection.Add(Rock.Gem, 5);
        Assert.Equal((1, false), (goal.currentCount, step.IsDone));
        Resources.Register("Core Configurations/Root Database", () => new Database { data = [bag.root!] });
        var elsewhere = new OnPlayerHasItem();
        elsewhere.Import(goal.Export());
        Assert.Equal((Rock.Stone, 3), (elsewhere.item!.Element, elsewhere.item.Amount));
        bag.Collection.Add(Rock.Stone, 2);
        Assert.True(step.IsDone);
    }

    [Fact]
    public void A_goal_that_counts_only_new_items_goes_on_with_the_same_number_in_another_scene()
    {
        var bag = new CharacterInventory { root = new InventoryRoot { elements = [Rock.Stone] } };
        stage.Add(new SceneObject("Hero") { bag, new DiNodeExternal { references = [bag] } });
        stage.Frames();
        bag.Collection.Add(Rock.Stone, 9);
        var goal = new OnPlayerHasItem
        {
            item = new CommonItemSerialized(Rock.Stone, 5), checkCurrentInventory = false
        };
        Begin(goal);
        stage.Frames();
        bag.Collection.Add(Rock.Stone, 3);
        Resources.Register("Core Configurations/Root Database", () => new Database { data = [bag.root!] });
        var elsewhere = new OnPlayerHasItem();
        elsewhere.Import(goal.Export());
        var step = Begin(elsewhere);
        stage.Frames();
        Assert.Equal((3, 3 / 5f, false), (elsewhere.currentCount, elsewhere.Progress, step.IsDone));
        bag.Collection.Add(Rock.Stone, 2);
        Assert.True(step.IsDone);
    }

    [Fact]
    public void A_reached_goal_stays_reached_while_its_step_still_has_an_open_one()
    {
        var bag = new CharacterInventory { root = new InventoryRoot { elements = [Rock.Stone] } };
        stage.Add(new SceneObject("Hero") { bag, new DiNodeExternal { references = [bag] } });
        var rocks = Rocks();
        var carry = new OnPlayerHasItem { item = new CommonItemSerialized(Rock.Stone, 3) };
        var step = stage.Add(new ConditionValidator
        {
            conditionArray =
            {
                Conditions = [carry, new OnResorcesExtract { resources = rocks, isAny = true }, new Count(1)]
            },
        });
        stage.Frames();
        bag.Collection.Add(Rock.Stone, 3);
        rocks[0].Strike(10);
        Assert.Equal(2 / 3f, step.Progress);

        bag.Collection.Remove(Rock.Stone, 2);
        Assert.Equal((3, 2 / 3f), (carry.currentCount, step.Progress));
        rocks[1].Strike(5);
        Assert.Equal((2 / 3f, false), (step.Progress, step.IsDone));
    }

    [Theory]
    [InlineData("tool"), InlineData("stones"), InlineData("nothing")]
    public void The_prize_of_a_journey_can_be_a_tool_and_counts_as_found_if_it_is_gone(string prize)
    {
        var shovel = new EquipmentItem { name = "Shovel", tiers = [new()] };
        var bag = new CharacterInventory { root = new InventoryRoot { elements = [Rock.Stone, shovel] } };
        stage.Add(new SceneObject("Hero") { bag, new DiNodeExternal { references = [bag] } });
        var place = new SceneObject("Prize") { new MainGoalSpawn() };
        stage.Add(new SceneObject("World") { new World(), place });
        stage.Frames();
        if (prize == "tool")
            place.Add(new EquipPickup { equipmentItem = shovel, holder = place.transform });
        else if (prize == "stones")
            place.Add(Rock.Stone.CreatePickUpObject(3)!);

        var step = Begin(new OnPlayerHasItem { findInGeneratedChunk = true });
        stage.Frames();
        Assert.Equal(prize == "nothing", step.IsDone);
        if (prize == "tool")
            bag.AddCustomTypeItem(new EquipmentItemSlot(shovel));
        else if (prize == "stones")
            bag.Collection.Add(Rock.Stone, 3);
        stage.Frames();
        Assert.True(step.IsDone);
    }

    /// <summary>Pieces that the hero has found no longer lie there when the game begins again.</summary>
    [Theory]
    [InlineData(0), InlineData(2)]
    public void A_goal_to_find_everything_hidden_asks_for_the_same_number_after_a_restart(int found)
    {
        var bag = new CharacterInventory { root = new InventoryRoot { elements = [Rock.Stone, Rock.Gem] } };
        stage.Add(new SceneObject("Hero") { bag, new DiNodeExternal { references = [bag] } });
        var nothing = new Template("Nothing", static () => new SceneObject());
        var world = new SceneObject("World") { new World() };
        foreach (var kind in new[] { Rock.Stone, Rock.Stone, Rock.Stone, Rock.Gem }.Skip(found))
            world.Add(new SceneObject("Place")
            {
                new KeySpawn { KeyTemplate = nothing, ExtinguisherTemplate = nothing }, kind.CreatePickUpObject(1)!,
            });
        stage.Add(world);
        stage.Frames();
        bag.Collection.Add(Rock.Stone, found);

        var like = Rock.Stone.CreatePickUpObject(1)!.Get<PickUpResource>();
        var goal = new OnPlayerHasItem { findSecondaryItems = true, needPickUpResource = like };
        var step = Begin(goal);
        stage.Frames();
        Assert.Equal((found, 3), (goal.currentCount, goal.maxCount));
        bag.Collection.Add(Rock.Stone, 3 - found);
        Assert.True(step.IsDone);
    }

    [Fact]
    public void A_goal_to_upgrade_something_that_does_not_exist_is_reported()
    {
        Begin(new CheckUpgradePanelLevel { type = UPEnumType.Kitchen, level = 1 });
        stage.Frames();
        Assert.Contains(stage.Problems, static problem => problem.Contains("Kitchen"));
    }
}
