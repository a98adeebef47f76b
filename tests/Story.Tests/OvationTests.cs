using System.IO;
using System.Linq;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Quests.Moments;
using Dunefall.Game.Quests.Panel;
using Dunefall.Game.Upgrades.Buildings;
using Dunefall.Game.Villagers.Life;
using Xunit;

namespace Dunefall.Story.Tests;

/// <summary>Tests the last scene: when nothing is left to build, the whole village thanks the hero, once.</summary>
public sealed class OvationTests : InStory
{
    const int GemsGiven = 12;

    static Ovation Thanks => SceneManager.Find<Ovation>()!;
    static int Gems => User.GetData().GetMoneys(moneyType: MoneyType.HardCurrency);

    [Theory]
    [InlineData(false), InlineData(true)]
    public void The_village_thanks_the_hero_once_and_starts_over_if_the_game_is_killed_meanwhile(bool isKilled)
    {
        Begin("rest");
        int gems = Gems;
        stage.RunUntil(static () => Thanks.tour.IsShowing, seconds: 20);
        stage.Run(15);
        if (isKilled)
        {
            Start();
            stage.RunUntil(static () => Thanks.tour.IsShowing, seconds: 20);
        }
        stage.RunUntil(static () => !Thanks.tour.IsShowing, seconds: 60);
        var hero = player.Hero.transform.Position;
        Assert.All(SceneManager.FindAll<VillagerMind>(includeInactive: true), one =>
            Assert.True(one.IsWithin(hero, 6), $"{one.sceneObject.name} stands at {one.transform.Position}"));
        stage.RunUntil(static () => IsOver("rest"), seconds: 10);
        stage.RunUntil(() => Gems == gems + GemsGiven, seconds: 10);

        Touches.Script.Steer(-Vector2.UnitY);
        stage.Run(1);
        Touches.Script.Steer(default);
        Assert.True(Vector3.Distance(hero, player.Hero.transform.Position) > 2, "the hero can't walk");
        stage.RunUntil(static () => !Thanks.gathering.IsOn, seconds: 20);
        Start();
        stage.Run(20);
        Assert.False(Thanks.gathering.IsOn, "the villagers thank the hero again");
        Assert.Equal(gems + GemsGiven, Gems);
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void The_player_reads_the_card_once_before_the_last_scene_and_it_does_not_flash_up_afterwards()
    {
        Begin("rest");
        var card = UIManager.GetModule<UIQuestInfo>()!;
        int frames = 0;
        for (; !Thanks.tour.IsShowing && frames < 1200; stage.Frames())
            frames += card.IsThere ? 1 : 0;
        Assert.InRange(frames, 120, 240);
        Assert.Equal("Catch your breath", card.InfoText.text);
        stage.RunUntil(() => !card.IsThere);
        stage.RunUntil(() => card.IsThere, seconds: 60);
        Assert.Equal("Stay as long as you like", card.InfoText.text);
        stage.Run(3);
        Assert.True(card.IsThere);
    }

    /// <summary>The camera halts over the works in the west, and over the heights in the north.</summary>
    [Theory]
    [InlineData(1280, 720), InlineData(540, 960)]
    public void Where_the_camera_halts_in_the_last_scene_no_landmark_is_cut_off(int width, int height)
    {
        Begin("rest");
        Screen.Resize(width, height);
        stage.RunUntil(static () => Thanks.tour.IsShowing, seconds: 20);
        string[][] landmarks = [["Glassworks", "Bike Workshop"], ["Lookout Tower"]];
        foreach (var (view, names) in Thanks.village.Zip(landmarks))
        {
            stage.Run(view.Seconds + view.Rest / 2);
            float bar = DiNodeExternal.Get<CutsceneFrameTransition>()!.CoveredShare * height;
            var picture = new Rect(0, bar, width, height - 2 * bar);
            Assert.All(names, name =>
            {
                var seen = Sight.Outline(Find(name).GetInChildren<UpgradableItem>()!.FullSize);
                Assert.True(picture.Contains(seen.Min) && picture.Contains(seen.Max), $"{name} is seen at {seen}");
            });
            stage.Run(view.Rest / 2);
        }
    }

    [Fact]
    public void The_card_of_the_last_step_does_not_look_like_a_button_because_it_has_nothing_to_show()
    {
        Begin("stay");
        var card = UIManager.GetModule<UIQuestInfo>()!;
        stage.RunUntil(() => card.InfoText.text == "Stay as long as you like");
        Press(MenuKey.Confirm);
        Assert.False(card.GetInChildren<KeyCap>()!.cap.ActiveSelf);
    }

    /// <summary>In an earlier version the story ended without this scene.</summary>
    [Fact]
    public void A_finished_village_of_an_earlier_version_still_gets_its_last_scene()
    {
        Begin("rest");
        User.GetData().SaveData();
        ProcessState.Reset();
        ByHand.Edit(Path.Combine(folder, "persistent", "Saves", "save_default.json"),
            static save => save.Replace("quest rest", "quest unknown"));
        Start();
        stage.RunUntil(static () => Thanks.tour.IsShowing, seconds: 20);
    }

    [Fact]
    public void The_last_scene_waits_while_the_player_steers_or_reads_a_window()
    {
        Begin("rest");
        Touches.Script.Steer(Vector2.UnitX);
        stage.Run(12);
        Assert.False(Thanks.gathering.IsOn, "the scene begins while the player steers");
        Touches.Script.Steer(default);
        UIManager.GetModule<Game.Interface.Screens.UISettings>()!.Show();
        stage.Run(12);
        Assert.False(Thanks.gathering.IsOn, "the scene begins behind a window");
        UIManager.GetModule<Game.Interface.Screens.UISettings>()!.Hide();
        stage.RunUntil(static () => Thanks.tour.IsShowing, seconds: 10);
    }
}
