using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Upgrades.Timers;
using Xunit;

namespace Dunefall.Game.Tests.Upgrades;

public sealed class ProcessTimerTests : OnStage
{
    readonly ProcessTimer timer = new() { slider = new Image(), text = new Label(), AdPlacementKey = "skip" };
    int ends;

    public ProcessTimerTests()
    {
        timer.onCompleteEvent += timer.SetDone;
        timer.onEndTimer += () => ends++;
        stage.Add(new SceneObject("Timer", transform: new RectTransform()) { timer, timer.slider, timer.text });
        stage.Frames();
    }

    /// <summary>Lets time pass on the system clock while the game's window is in the background.</summary>
    void LookAway(TimeSpan time)
    {
        Application.SetFocus(false);
        stage.Clock.Skip(time);
        Application.SetFocus(true);
        stage.Run(0.5);
    }

    [Theory]
    [InlineData(3661, "1:01:01"), InlineData(60, "01:00"), InlineData(9, "00:09"), InlineData(0.4f, "00:01")]
    public void The_remaining_time_is_shown_as_a_clock(float seconds, string text)
    {
        timer.StartTimer(seconds, seconds, isLoad: false);
        Assert.Equal(text, timer.text.text);
    }

    [Fact]
    public void A_timer_runs_on_in_the_background_and_ends_once()
    {
        timer.StartTimer(100, 100, isLoad: false);
        timer.StartTimer(5, 5, isLoad: false);
        stage.Run(20);
        Assert.InRange(timer.RemainingTime, 79, 80);
        LookAway(TimeSpan.FromSeconds(30));
        Assert.InRange(timer.RemainingTime, 48, 50);
        Assert.InRange(timer.SliderValue, 0.5f, 0.54f);
        LookAway(TimeSpan.FromHours(1));
        Assert.True(timer.IsDone());
        stage.Run(60);
        Assert.Equal(1, ends);
    }

    [Fact]
    public void Setting_the_system_clock_back_does_not_change_the_remaining_time()
    {
        timer.StartTimer(100, 100, isLoad: false);
        stage.Run(20);
        LookAway(TimeSpan.FromDays(-365));
        Assert.InRange(timer.RemainingTime, 78, 80);
        LookAway(TimeSpan.FromSeconds(30));
        Assert.InRange(timer.RemainingTime, 47, 50);
    }

    [Fact]
    public void A_paused_timer_does_not_run()
    {
        timer.SetPause(true);
        timer.StartTimer(100, 100, isLoad: false);
        stage.Run(200);
        Assert.Equal(100, timer.RemainingTime);
        timer.SetPause(false);
        LookAway(TimeSpan.FromSeconds(30));
        Assert.InRange(timer.RemainingTime, 67, 70);
    }

    [Fact]
    public void Skipped_time_stays_skipped()
    {
        timer.upgradeRecipeTimerConfig =
            new UpgradeRecipeTimerConfig { overrideSkipValue = true, min = 15, vipMin = 20 };
        timer.StartTimer(40 * 60, 40 * 60, isLoad: false);
        timer.Skip();
        LookAway(TimeSpan.Zero);
        Assert.InRange(timer.RemainingTime, 25 * 60 - 2, 25 * 60);
        timer.SkipVIP();
        LookAway(TimeSpan.Zero);
        Assert.InRange(timer.RemainingTime, 5 * 60 - 5, 5 * 60);
        timer.Skip();
        timer.Skip();
        Assert.Equal(1, ends);
    }

    [Fact]
    public void A_timer_of_zero_seconds_ends_at_once()
    {
        timer.StartTimer(0, 0, isLoad: false);
        Assert.True(timer.IsDone());
        Assert.Equal(1, ends);
    }
}
