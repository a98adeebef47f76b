using System.IO;
using System.Linq;
using System.Text.RegularExpressions;
using Dunefall.Content;
using Dunefall.Content.Home;
using Dunefall.Content.Journeys;
using Dunefall.Content.Playground;
using Dunefall.Content.Quests;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;
using Dunefall.Game.DevTools;
using Dunefall.Game.Expeditions.Screens;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Monetisation.Purchases;
using Dunefall.Game.Player;
using Dunefall.Game.Player.Riding;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Remote;
using Dunefall.Game.Remote.Purchases;
using Dunefall.Game.Remote.Tables;
using Dunefall.Game.Remote.Texts;
using Dunefall.Game.Reports;
using Dunefall.Game.Upgrades.Panels;
using Dunefall.Game.Villagers.Life;
using Xunit;
using Attribute = Dunefall.Game.Inventory.Attributes.Attribute;

namespace Dunefall.Screens.Tests;

/// <summary>Tests the debug panel and the other tools that only developers see.</summary>
public sealed class DevToolsTests : OnStage
{
    /// <summary>The test jumps forward in a new game, and then back to an earlier step.</summary>
    [Fact]
    public void Jumping_to_a_step_of_the_story_completes_the_steps_before_it_and_undoes_the_later_ones()
    {
        Launch.Begin(folder, HomeScene.Name, isDebug: true, step: "stall");
        Arrive("stall");
        Assert.Equal(
            ["Bram", "Joss", "Mira", "Tilda"],
            from one in SceneManager.FindAll<VillagerState>()
            where one.Action >= ActionType.SettleInVillage
            orderby one.sceneObject.name
            select one.sceneObject.name);
        StoryJump.To("mira");
        Arrive("mira");
        Assert.DoesNotContain(SceneManager.FindAll<VillagerState>(),
            static one => one.Action >= ActionType.SettleInVillage);
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void A_trial_game_started_with_debug_keeps_its_own_save_and_leaves_the_players_village_alone()
    {
        Play("yard_chest", "Player", becomes: "Owner");
        Play("pickaxe_1", "Player", becomes: "Tester");
        Play("yard_chest", "Owner", becomes: "Owner");
        Play("pickaxe_1", "Tester", becomes: "Tester");

        void Play(string step, string player, string becomes)
        {
            ProcessState.Reset();
            if (step == "yard_chest")
                Village.Enter(folder);
            else
                Launch.Begin(folder, isDebug: true, step: step, isTrial: true);
            stage.Run(1);
            Arrive(step);
            Assert.Equal(player, User.GetData().nickname);
            User.GetData().nickname = becomes;
            User.GetData().SaveData();
        }
    }

    [Fact]
    public void Jumping_past_a_journey_of_the_story_counts_the_journey_as_complete()
    {
        Launch.Begin(folder, HomeScene.Name, isDebug: true, step: "basin_2");
        Arrive("basin_2");
        var journeys = UIManager.GetModule<UIExpedition>()!;
        Assert.Equal(
            ("", 2, "", 1),
            (Destinations.Loneranch.EventName, Destinations.Loneranch.Level, Destinations.Station.EventName,
                Destinations.Station.Level));
        Assert.False(journeys.GetTutorialPreset.enable || journeys.tutorialPanel.sceneObject.ActiveSelf);
    }

    [Fact]
    public void Every_switch_of_the_debug_panel_can_be_turned_on_and_off()
    {
        var panel = OpenPanel();
        string[] buttonsThatLeave = ["Previous Level", "Next Level", "Restart", "DEBUG", "Next Quest"];
        foreach (var button in panel.buttonsPanel.sceneObject.GetAllInChildren<ButtonData>())
            for (int i = 0; i < 2 && !buttonsThatLeave.Contains(button.text.text); i++)
            {
                button.Get<Button>()!.Click();
                stage.Run(0.5);
            }
        // The hero stands on the monowheel and doesn't hold it, so this one warning is expected.
        Assert.DoesNotContain(stage.Problems, static text => !text.StartsWith("Monowheel: "));
    }

    [Theory]
    [InlineData(HomeScene.Name), InlineData(SceneNames.Map), InlineData(SceneNames.Farm), InlineData(FeatureTest.Name)]
    public void Check_Texts_in_the_debug_panel_lists_a_forgotten_text_and_nothing_else(string scene)
    {
        Village.Enter(folder, scene, isDebug: true);
        stage.Run(1);
        stage.Add(new SceneObject("Sign") { new Label { text = "Keep off the sand" } });
        LocalizationConfig.Instance!.FindLocalizationComponents();
        Assert.Equal(["Keep off the sand"],
            LocalizationConfig.Instance.NotHasLocalization.Select(static one => one.text));
    }

    [Fact]
    public void Next_Quest_in_the_debug_panel_completes_one_step_of_the_story()
    {
        var panel = OpenPanel();
        var line = DiNodeExternal.Get<ValidatorsSequence>()!;
        foreach (var step in VillageStory.Line.Steps.Take(3))
        {
            stage.RunUntil(() => line.lastActivatedQuest.sceneObject.name == step.Key);
            stage.Run(0.2);
            panel.CompleteNextQuest();
        }
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void The_monowheel_button_of_the_debug_panel_mounts_the_hero_and_dismounts_him_again(bool ownsEverything)
    {
        var panel = OpenPanel();
        if (ownsEverything)
            panel.AddResources();
        var wheel = DiNodeExternal.Get<PlayerRoot>()!.Get<Player_Monowheel>()!;
        var button = panel.buttonsPanel.sceneObject.GetAllInChildren<ButtonData>()
            .Single(static one => one.icon.sceneObject.IsActive);
        foreach (bool isRiding in (bool[])[true, false, true])
        {
            button.Click();
            stage.Run(1.5);
            Assert.Equal(isRiding, wheel.IsRiding);
        }
    }

    [Fact]
    public void Settings_of_the_debug_panel_start_over_after_the_last_preset_and_survive_a_restart()
    {
        var panel = OpenPanel();
        var damage = Variable(Attribute.ExtractionDamage);
        var speed = Variable(Attribute.MovementSpeed);
        for (int i = 0; i < 6; i++)
            panel.ChangeDamageButton();
        Assert.Equal((0, true), (damage.additive, IsSeen("Change damage +0")));
        panel.SetDamageButton(4);
        panel.SetSpeedButton(2);
        panel.SetADState(hide: true);
        panel.unlimitedHover.Switch();
        Assert.Equal((50, 2), (damage.additive, speed.additive));
        User.GetData().SaveData();
        panel = OpenPanel();
        Assert.Equal((50, 2),
            (Variable(Attribute.ExtractionDamage).additive, Variable(Attribute.MovementSpeed).additive));
        Assert.True(IsSeen("Change damage +50") && IsSeen("Change speed +2") && IsSeen("Enable AD")
            && panel.unlimitedHover.IsUnlimited
            && !panel.ads.enableAds);
    }

    [Theory]
    [InlineData(HomeScene.Name, false), InlineData(SceneNames.Farm, false), InlineData(SceneNames.Station, false),
        InlineData(FeatureTest.Name, false), InlineData(HomeScene.Name, true)]
    public void A_save_key_that_two_things_share_is_reported_at_the_start(string scene, bool hasTwins)
    {
        Village.Enter(folder, scene, isDebug: true);
        var first = new BoolSaveableVar();
        var second = new BoolSaveableVar();
        if (hasTwins)
            SceneManager.Loaded += loaded => loaded.Add(new SceneObject("Twins")
            {
                first,
                second,
                new TemplateSaveKeysContainer { keys = { [first] = "twin", [second] = "twin" } },
            });
        stage.Run(3);
        Assert.Equal(hasTwins, stage.Problems.Any(static text => text.Contains("The key is used twice")));
    }

    [Fact]
    public void The_debug_panel_shows_copies_and_clears_the_events_of_all_sessions()
    {
        foreach (string reported in (string[])["first event", "second event"])
        {
            OpenPanel();
            CustomEventsService.Display(reported);
            User.GetData().SaveData();
        }
        string copied = "";
        Application.Clipboard = text => copied = text;
        Click("Events");
        stage.Run(0.5);
        Click("Copy");
        Assert.Matches("first event(.|\n)*second event", copied);
        Click("Clear");
        Click("Copy");
        Assert.Equal("", copied);

        static void Click(string label) =>
            SceneManager.FindAll<ButtonData>().Find(one => one.text.text == label)!.Get<Button>()!.Click();
    }

    [Fact]
    public void Saves_stored_in_the_debug_panel_have_different_names()
    {
        OpenPanel();
        var saves = UIManager.GetModule<UISavePresets>()!;
        saves.Show();
        stage.Frames(2);
        for (int i = 0; i < 30; i++)
            saves.SaveCurrent();
        var names = saves.GetAllInChildren<UISavePresetSlot>().Select(static one => one.Config.name).ToList();
        Assert.Equal("My save", names[0]);
        Assert.Equal((19, 19), (names.Count, names.Distinct().Count()));
        Assert.Empty(stage.Problems);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void The_key_that_hides_the_whole_interface_works_only_in_debug_mode(bool isDebug)
    {
        Begin(isDebug);
        for (int i = 0; i < 2; i++)
        {
            Touches.Script.PressKey('Q');
            stage.Frames(2);
            Assert.Equal(isDebug && i == 0,
                UIManager.instance!.Get<CanvasGroup>() is { alpha: 0, interactable: false });
        }
    }

    /// <summary>A picture is named after the smallest free number.</summary>
    [Fact]
    public void A_new_screenshot_never_overwrites_an_older_one()
    {
        Begin(isDebug: true);
        string pictures = SceneManager.Find<RealtimeCapture>()!.outputPath;
        Screen.photographer = static (_, width, height, path) =>
        {
            File.WriteAllText(path, $"{width} {height}");
            return true;
        };
        Directory.CreateDirectory(pictures);
        File.WriteAllText(Path.Combine(pictures, "screenshot2.png"), "old");
        for (int i = 0; i < 2; i++)
        {
            Touches.Script.PressKey(MenuKey.Picture);
            stage.Frames(2);
        }
        Assert.Equal(["512 512", "old", "512 512"], Directory.GetFiles(pictures).Order().Select(File.ReadAllText));
    }

    [Fact]
    public void Tables_written_by_the_debug_panel_can_be_read_back_without_changing_the_game()
    {
        OpenPanel();
        string written = Path.Combine(folder, "remote");
        string[] Write()
        {
            SceneManager.FindAll<ButtonData>().Find(static one =>
                one.text.text == "Write Tables")!.Get<Button>()!.Click();
            return [.. Directory.GetFiles(written).Order().Select(File.ReadAllText)];
        }
        string[] tables = Write();
        Assert.Contains(tables, static one => one.Contains("\"Tool Bench\""));
        var importers = SceneManager.Find<RemoteConfigs>()!.configs;
        foreach (var one in importers)
            typeof(PlovexGameConfig).GetField(one.Field)!.SetValue(Plovex.gameConfig,
                File.ReadAllText(Path.Combine(written, ShippedTables.NameOf(one.Field))));
        stage.Add(new RemoteConfigs { configs = importers });
        Assert.Empty(stage.Problems);
        // The order of the conditions may differ, because a lock that the story has opened moves to the front.
        static IEnumerable<string> Cells(string[] tables) =>
            tables.SelectMany(static one => one.Split('\n'))
                .Select(static line => Regex.Replace(line, @"condition_\d", "condition").TrimEnd(',')).Order();
        Assert.Equal(Cells(tables), Cells(Write()));
    }

    /// <summary>The tree's second level costs planks, and two villagers have to be there first.</summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void Only_developers_have_a_button_that_completes_a_level_for_free(bool isDebug)
    {
        Begin(isDebug);
        var tree = SceneManager.Active.FindObject("Tree of Life Panel")!;
        var free = tree.Get<PanelLook>()!.buttonDebug;
        Assert.Equal(isDebug, free is not null);
        tree.Get<UpgradePanel>()!.SetLevel(1, isUpgrade: false);
        tree.Get<PanelLook>()!.Show(instant: true);
        stage.Run(0.5);
        free?.Click();
        stage.Run(10);
        Assert.Equal(isDebug ? 2 : 1, tree.Get<UpgradePanel>()!.CurrentLevel);
    }

    UIDebug OpenPanel()
    {
        Begin(isDebug: true);
        var panel = UIManager.GetModule<UIDebug>()!;
        panel.ShowButtonsPanel();
        stage.Frames();
        return panel;
    }

    void Begin(bool isDebug)
    {
        ProcessState.Reset();
        Village.Enter(folder, isDebug: isDebug);
        stage.Run(1);
        stage.Add(new SceneObject("Store") { new PurchaseService(), new IAPManager() });
        stage.RunUntil(IAPManager.IsInitialized);
    }

    static BuffVariable Variable(Attribute attribute) =>
        DiNodeExternal.Get<PlayerRoot>()!.Get<GameplayAttributes>()!.Find(attribute)!;
    static bool IsSeen(string label) => SceneManager.FindAll<ButtonData>().Exists(one => one.text.text == label);

    void Arrive(string step)
    {
        stage.RunUntil(static () => Launch.IsWorldSeen, seconds: 20);
        Assert.Equal(step, DiNodeExternal.Get<ValidatorsSequence>()!.lastActivatedQuest.sceneObject.name);
        Assert.Equal(
            VillageStory.Line.Steps.TakeWhile(one => one.Key != step).Sum(static one => one.gems),
            User.GetData().GetMoneys(moneyType: MoneyType.HardCurrency));
        Assert.True(User.GetInput().inputEnabled);
    }
}
