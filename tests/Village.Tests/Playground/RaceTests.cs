/*
 * Walks the hero to fixed points of the playground and reads what the interface shows after each
 * step. The player and the stage come from the base class, and RunLap drives one round of the
 * track. The order of the walks matters, because each starts where the last one ended and so
 * decides which way the line is crossed.
 */
using System.Linq;
using Dunefall.Content.Playground;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Spare.Interface.Counters;
using Dunefall.Game.Spare.Interface.Upgrades;
using Xunit;
using Attribute = Dunefall.Game.Inventory.Attributes.Attribute;

namespace Dunefall.Village.Tests.Playground;

/// <summary>Tests the race track of the playground and the anvil where speed is sold.</summary>
public sealed class RaceTests() : InGame(FeatureTest.Name, seconds: 1)
{
    [Fact]
    public void Two_laps_in_time_win_a_race_and_offer_the_next_race()
    {
        var cups = SceneManager.Active.FindObject("Cup")!.Get<StagesProgressBar>()!;
        var counters = SceneManager.Active.Find<UICounterManager>(includeInactive: true)!;
        player.WalkTo(new Vector3(2, 0, -10));
        player.WalkTo(new Vector3(-1.5f, 0, -15));
        Assert.True(cups.sceneObject.IsActive);
        player.WalkTo(new Vector3(0.8f, 0, -16.4f));
        Assert.Equal(["00:39", "LVL 0/2"], counters.timers.Select(static one => one.timerTimeText.text));
        RunLap();
        Assert.Equal("LVL 1/2", counters.timers[^1].timerTimeText.text);
        RunLap();
        player.WalkTo(new Vector3(1.5f, 0, -16.4f));
        Assert.Empty(counters.timers);
        stage.Run(4);
        Assert.Equal("RACE 2", cups.levelText.text);

        // Crossing the line back and forth is no lap, and a hero who leaves the track has lost.
        player.WalkTo(new Vector3(-1, 0, -16.4f));
        player.WalkTo(new Vector3(1, 0, -16.4f));
        Assert.Equal("LVL 0/2", counters.timers[^1].timerTimeText.text);
        player.WalkTo(new Vector3(3, 0, -11));
        Assert.Empty(counters.timers);
        Assert.False(cups.sceneObject.IsActive);
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void Buying_speed_at_the_anvil_makes_the_hero_faster_for_good()
    {
        float Speed() => player.Hero.Get<GameplayAttributes>()!.Find(Attribute.MovementSpeed)!.value;
        float before = Speed();
        User.GetData().AddMoneys(50, MoneyType.SoftCurrency);
        player.WalkTo(new Vector3(4.8f, 0, -21.4f), seconds: 25);
        stage.Run(1);
        var list = SceneManager.Active.Find<UIUpgrades>()!;
        list.GetUpgradeSlot("Running").normalButton.GetButton().Click();
        // The click takes 50 - 20 = 30 coins and adds a tenth to the speed. The next click, with
        // 20 coins left, must change nothing.
        Assert.Equal((before * 1.1f, 20), (Speed(), User.GetData().GetMoneys()));
        list.GetUpgradeSlot("Running").normalButton.GetButton().Click();
        Assert.Equal(before * 1.1f, Speed());
        User.GetData().SaveData();
        // Speed looks up the hero on each call, so the last check reads him after the village is
        // entered again.
        Testing.Village.Enter(folder, FeatureTest.Name);
        stage.Run(1);
        Assert.Equal(before * 1.1f, Speed());
        Assert.Empty(stage.Problems);
    }

    void RunLap()
    {
        // The 16 points lie on an ellipse around x = 0, z = -21. Step 4 is (9.5, -21), step 8 is
        // (0, -25.6) and step 16 ends the round at (0, -16.4), on the stretch where the laps are
        // counted.
        for (int i = 1; i <= 16; i++)
        {
            float turn = MathF.Tau * i / 16;
            player.WalkTo(new Vector3(9.5f * MathF.Sin(turn), 0, -21 + 4.6f * MathF.Cos(turn)), near: 0.7f);
        }
    }
}
