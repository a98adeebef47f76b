using System.IO;
using Dunefall.Engine.Input;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Quests.Moments;
using Dunefall.Game.Quests.Panel;
using Dunefall.Game.Villagers.Life;
using Xunit;

namespace Dunefall.Content.Tests;

/// <summary>Tests the last scene: when nothing is left to build, the whole village thanks the hero, once.</summary>
public sealed class OvationTests : InStory
{
    const int GemsGiven = 12;

    static Ovation Thanks => SceneManager.Find<Ovation>()!;
    static int Gems => User.GetData().GetMoneys(moneyType: MoneyType.HardCurrency);
    static string Card => UIManager.GetModule<UIQuestInfo>()!.InfoText.text;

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
        stage.RunUntil(static () => Card == "Stay as long as you like", seconds: 10);
        Assert.Equal(gems + GemsGiven, Gems);

        Touches.Script.Steer(-Vector2.UnitY);
        stage.Run(1);
        Touches.Script.Steer(default);
        Assert.True(Vector3.Distance(hero, player.Hero.transform.Position) > 2, "the hero can't walk");
        stage.RunUntil(static () => !Thanks.gathering.IsOn, seconds: 20);
        Start();
        stage.Run(20);
        Assert.False(Thanks.gathering.IsOn, "the villagers thank the hero again");
        Assert.Equal(("Stay as long as you like", gems + GemsGiven), (Card, Gems));
        Press(MenuKey.Confirm);
        Assert.False(UIManager.GetModule<UIQuestInfo>()!.GetInChildren<KeyCap>()!.cap.ActiveSelf,
            "the card looks like a button, but has nothing to show");
        Assert.Empty(stage.Problems);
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
