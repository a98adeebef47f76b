using System.IO;
using System.Numerics;
using Dunefall.Engine.Input;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Quests.Moments;
using Dunefall.Game.Quests.Panel;
using Dunefall.Game.Villagers.Life;
using Dunefall.Testing;
using Xunit;

namespace Dunefall.Content.Tests;

/// <summary>When nothing is left to build the whole village thanks the hero, once.</summary>
public sealed class OvationTests : InStory
{
    const int Gift = 12;

    static Ovation Thanks => SceneManager.Find<Ovation>()!;
    static int Gems => User.GetData().GetMoneys(moneyType: MoneyType.HardCurrency);
    static string Card => UIManager.GetModule<UIQuestInfo>()!.InfoText.text;

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Everybody_cheers_and_whoever_was_killed_meanwhile_sees_it_again(bool isKilled)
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
        Assert.Equal(gems + Gift, Gems);

        Touches.Script.Steer(-Vector2.UnitY);
        stage.Run(1);
        Touches.Script.Steer(default);
        Assert.True(Vector3.Distance(hero, player.Hero.transform.Position) > 2, "he is held");
        stage.RunUntil(static () => !Thanks.gathering.IsOn, seconds: 20);
        Start();
        stage.Run(20);
        Assert.False(Thanks.gathering.IsOn, "they thank him again");
        Assert.Equal(("Stay as long as you like", gems + Gift), (Card, Gems));
        Press(MenuKey.Confirm);
        Assert.False(UIManager.GetModule<UIQuestInfo>()!.GetInChildren<KeyCap>()!.cap.ActiveSelf,
            "it looks like a button, but has nothing to show");
        Assert.Empty(stage.Problems);
    }

    /// <summary>The village of an earlier version ended without a word.</summary>
    [Fact]
    public void Whoever_had_built_everything_before_is_thanked_when_he_comes_back()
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
    public void It_waits_for_whoever_steers_or_reads()
    {
        Begin("rest");
        Touches.Script.Steer(Vector2.UnitX);
        stage.Run(12);
        Assert.False(Thanks.gathering.IsOn, "his hero is taken from him");
        Touches.Script.Steer(default);
        UIManager.GetModule<Game.Interface.Screens.UISettings>()!.Show();
        stage.Run(12);
        Assert.False(Thanks.gathering.IsOn, "they cheer behind a window");
        UIManager.GetModule<Game.Interface.Screens.UISettings>()!.Hide();
        stage.RunUntil(static () => Thanks.tour.IsShowing, seconds: 10);
    }
}
