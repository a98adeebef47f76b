using System.Linq;
using Dunefall.Content.Items;
using Dunefall.Content.Quests;
using Dunefall.Engine.Navigation;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Player.Spawning;
using Dunefall.Game.Production.Trade;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Remote;
using Dunefall.Game.Upgrades.Buildings;
using Dunefall.Game.Upgrades.Panels;
using Dunefall.Game.Villagers.Homes;
using Xunit;

namespace Dunefall.Story.Tests;

/// <summary>Tests the whole story, to find what was forgotten when a step, a building or an item was added.</summary>
public sealed class StoryTests : InGame
{
    [Fact]
    public void Every_step_of_the_story_can_be_completed_in_order()
    {
        var line = DiNodeExternal.Get<ValidatorsSequence>()!;
        foreach (var step in VillageStory.Line.Steps)
        {
            Assert.Equal(step.Key, line.lastActivatedQuest.sceneObject.name);
            line.Get<QuestStepDebug>()!.CompleteNextQuest();
            stage.Run(step.pause + 3.5);
        }
        Assert.False(line.isAllQuestCompleted);
        Assert.Equal(VillageStory.Line.Steps.Count, MainQuestsLevelEvents.GlobalEventID);
        Assert.Empty(stage.Problems);
    }

    /// <summary>Seconds between completing a step and closing the game. Gems or the camera may still be flying
    /// then.</summary>
    [Theory]
    [InlineData(0), InlineData(2.5)]
    public void Closing_the_game_in_any_step_resumes_that_step(double seconds)
    {
        foreach (var step in VillageStory.Line.Steps)
        {
            var line = DiNodeExternal.Get<ValidatorsSequence>()!;
            stage.RunUntil(() => !line.lastActivatedQuest.IsDone, seconds: 1);
            var begun = line.lastActivatedQuest;
            Assert.Equal(step.Key, begun.sceneObject.name);
            line.Get<QuestStepDebug>()!.CompleteNextQuest();
            // A step whose goal was reached before it began stays on the screen until the player has read it.
            stage.RunUntil(() => begun.IsDone || !begun.conditionArray.IsReached, seconds: 3);
            stage.Run(seconds);
            Restart();
        }
        stage.RunUntil(() => User.GetInput().inputEnabled);
        Assert.Equal(VillageStory.Line.Steps.Count, MainQuestsLevelEvents.GlobalEventID);
        Assert.Equal(VillageStory.Line.Steps.Sum(static step => step.gems),
            User.GetData().GetMoneys(moneyType: MoneyType.HardCurrency));
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void A_building_that_was_finished_before_its_step_completes_the_step_after_a_restart()
    {
        var line = SkipTo(InStory.StepBefore("vac_bench"));
        PanelOf("Vacuum Bench").DebugBuy();
        stage.RunUntil(() => SceneManager.Active.FindObject("Vacuum Bench")!.Get<Building>()!.CountBuild == 1);
        line.Get<QuestStepDebug>()!.CompleteNextQuest();
        Restart();
        stage.RunUntil(static () => InStory.IsOver("vac_bench"), seconds: 5);
    }

    [Fact]
    public void A_price_opens_once_the_story_asks_for_it_and_stays_open()
    {
        Assert.False(PanelOf("Tree of Life").IsEnableCollider);
        SkipTo("tree_1");
        Assert.Equal((true, false),
            (PanelOf("Tree of Life").IsEnableCollider, PanelOf("Vacuum Bench").IsEnableCollider));
        SkipTo("vac_bench");
        Restart();
        Assert.Equal((true, true),
            (PanelOf("Tree of Life").IsEnableCollider, PanelOf("Vacuum Bench").IsEnableCollider));
    }

    [Fact]
    public void A_counter_shows_villagers_and_beds_once_the_first_house_stands()
    {
        var counter = SceneManager.Find<UIVillagersCountInfo>(includeInactive: true)!;
        Assert.False(counter.content.ActiveSelf);
        SkipTo("free_mira");
        Assert.Equal((true, "0/2"), (counter.content.ActiveSelf, counter.countText.text));
        SkipTo("east_sand");
        Assert.Equal("1/2", counter.countText.text);
    }

    [Fact]
    public void The_line_leads_a_hero_with_a_full_vacuum_to_the_sieve_and_then_back_to_his_goal()
    {
        SkipTo("west_sand");
        stage.Run(3);
        var line = SceneManager.Find<NavmeshArrow>()!;
        Assert.False(LeadsToSieve());
        Bag.Add(Item.Sand, 90);
        stage.RunUntil(LeadsToSieve, seconds: 2);
        Bag.Remove(Item.Sand, 90);
        stage.RunUntil(() => line.Enabled && !LeadsToSieve(), seconds: 2);

        bool LeadsToSieve() => line.Enabled && line.lineRenderer.points is [.., var end]
            && Vector3.Distance(end, Find("Sieve").transform.Position) < 3;
    }

    /// <summary>Rufus opens the stall and fetches driftwood, and a traveller comes in from the road to buy
    /// it.</summary>
    [Fact]
    public void Travellers_buy_at_the_market_stall_once_it_is_part_of_the_story()
    {
        SkipTo("tree_3");
        var shop = SceneManager.Active.Find<ShopBase>()!;
        stage.RunUntil(() => shop.outputCargo.count > 0, seconds: 240);
    }

    /// <summary>A hero who appeared inside a bench could never leave.</summary>
    [Fact]
    public void Every_place_where_the_hero_can_appear_has_free_ground_around_it() => Assert.All(
        SceneManager.FindAll<PlayerSpawnPoint>(),
        static place => Assert.True(
            new Vector2[] { default, new(0.5f, 0), new(-0.5f, 0), new(0, 0.5f), new(0, -0.5f) }.All(
                aside => NavigationWorld.FindNearest(place.transform.Position + new Vector3(aside.X, 0, aside.Y),
                    out _, 0.1f)),
            $"something stands at {place.transform.Position}"));

    [Fact]
    public void Every_step_of_the_story_has_a_text() =>
        Assert.Empty(VillageStory.Line.Steps.Select(static step => "quest_" + step.Key).Except(Plovex.texts.Keys));

    [Fact]
    public void Every_price_belongs_to_a_thing_with_a_recipe() =>
        Assert.Empty(World.actualWorld!.UpgradePanels.Where(static panel => !panel.IsInit)
            .Select(static panel => panel.sceneObject.Path));

    [Fact]
    public void No_two_things_share_a_save_key() =>
        Assert.Empty(SceneManager.FindAll<TemplateSaveKeysContainer>(includeInactive: true).SelectMany(KeysOf)
            .GroupBy(static one => one.key)
            .Where(static same => same.Count() > 1)
                .Select(static same => $"{same.Key}: {string.Join(", ", same.Select(static one => one.owner))}"));

    [Fact]
    public void A_step_whose_building_is_missing_is_skipped_with_a_warning()
    {
        var line = VillageStory.Line.Compose(new SceneObject("World"));
        var steps = line.GetAllInChildren<ConditionValidator>(includeInactive: true)
            .Select(static step => step.sceneObject.name).ToArray();
        Assert.Contains("corn", steps);
        Assert.DoesNotContain("yard_sand", steps);
        Assert.Contains(stage.Problems,
            static text => text.Contains("\"yard_sand\"") && text.Contains("\"Sand Yard\""));
    }

    static UpgradePanel PanelOf(string thing) => SceneManager.Active.FindObject(thing + " Panel")!.Get<UpgradePanel>()!;

    ValidatorsSequence SkipTo(string step)
    {
        var line = DiNodeExternal.Get<ValidatorsSequence>()!;
        while (line.lastActivatedQuest.sceneObject.name != step)
        {
            line.Get<QuestStepDebug>()!.CompleteNextQuest();
            stage.Run(6);
        }
        return line;
    }

    /// <summary>Returns the save keys of a container. Things that haven't appeared yet will be saved with their group's
    /// key in front.</summary>
    static IEnumerable<(string key, Component owner)> KeysOf(TemplateSaveKeysContainer container)
    {
        string group = !container.sceneObject.IsActive
            && container.GetInParents<SaveKeysGroup>(includeInactive: true) is { } above ? above.groupKey + "-" : "";
        return container.keys.Select(one => (group + one.Value, one.Key));
    }
}
