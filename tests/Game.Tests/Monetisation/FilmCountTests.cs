/*
 * Checks how a VideoCountGroup service limits the films that can be watched and makes them
 * available again after a wait. The constructor sets up saving first, because the service works
 * with stored counts. Begin then configures one group and counts its state changes, and the tests
 * use up films with Count and move the time forward in seconds.
 */
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Monetisation.Limits;
using Dunefall.Game.Monetisation.Purchases;
using Xunit;
using static Dunefall.Game.Monetisation.Limits.VideoCountGroupService;

namespace Dunefall.Game.Tests.Monetisation;

public sealed class FilmCountTests : OnStage
{
    const int WaitSeconds = 100;

    VideoCountGroupService films = null!;
    int changes;

    public FilmCountTests()
    {
        RootDatabase.SetRootDatabase(
            new Database { data = [new SaveMethodConfig { saveMethod = new PreferencesSave() }] });
        SaveService.Initialize();
    }

    /// <summary>
    /// A limit is the free film plus the maximum: 1 + 2 = 3 by default, 1 + 6 = 7 for VIP. The
    /// handler is attached after Init, so changes counts what the test itself causes.
    /// </summary>
    CountGroup Begin(bool waitsFromTheFirst = false, int max = 2)
    {
        films = new()
        {
            configs = [new()
            {
                Type = GroupType.SkipTime, FreeCount = 1, watchedCountMax = max,
                restoreTimeSec = WaitSeconds, RunTimerAtStart = waitsFromTheFirst,
                watchedCountMaxVip = 6, restoreTimeSecVip = WaitSeconds
            }],
        };
        stage.Frames();
        films.Init();
        var group = films.GetGroup(GroupType.SkipTime)!;
        group.OnChangeState += () => changes++;
        return group;
    }

    [Fact]
    public void Films_that_are_used_up_are_available_again_after_a_wait()
    {
        var group = Begin();
        group.Count();
        group.Count();
        Assert.False(group.IsTimerRunning);
        // The third film is the last one and starts the wait. This is the first change of state,
        // since the two before left films to watch; their return is the second.
        group.Count();
        stage.Run(WaitSeconds - 10);
        Assert.Equal((3, "00:10", 1), (group.WatchedCount, group.CalculateTimeLeft(), changes));
        stage.Run(11);
        Assert.Equal((0, false, 2), (group.WatchedCount, group.IsTimerRunning, changes));
        Assert.Null(films.GetGroup(GroupType.GoldChest));
    }

    /// <summary>The player has watched five of the seven films that VIP allows when the limit falls to three. Saves of
    /// players who have been in this state since an earlier version recover, too.</summary>
    [Theory]
    [InlineData("VIP ends"), InlineData("a table lowers the limit"), InlineData("the save is from before")]
    public void Films_return_after_a_wait_even_if_the_limit_has_fallen_below_their_number(string cause)
    {
        if (cause == "the save is from before")
            SaveServicePrefs.SetString("skip_groups_json",
                """{"GroupData":["{\"timestamp\":0,\"count\":5}"]}""");
        else
            IAPHandler.EnableVIP(save: false, seconds: 1000);
        var group = Begin();
        // The old save already brings five, so nothing is added there. In the other cases five of
        // seven don't start a wait; it has to begin when the limit drops to 1 + 2 = 3.
        for (int i = group.WatchedCount; i < 5; i++)
            group.Count();
        stage.Run(1);
        if (cause == "VIP ends")
            IAPHandler.DisableVIP(save: false);
        else if (cause == "a table lowers the limit")
            group.Config.watchedCountMaxVip = 2;
        stage.Run(WaitSeconds - 10);
        Assert.Equal((5, true), (group.WatchedCount, group.IsTimerRunning));
        stage.Run(11);
        Assert.Equal((0, 3), (group.WatchedCount, group.Left));
    }

    [Fact]
    public void The_wait_for_new_films_can_begin_with_the_first_one()
    {
        var group = Begin(waitsFromTheFirst: true);
        group.Count();
        stage.Run(WaitSeconds / 2);
        // The second film must not restart the wait: 50 + 51 seconds have passed since the first
        // one, but just 51 since this.
        group.Count();
        stage.Run(WaitSeconds / 2 + 1);
        Assert.Equal(0, group.WatchedCount);
    }

    [Fact]
    public void Setting_the_clock_back_does_not_lengthen_the_wait_for_new_films()
    {
        var group = Begin(max: 0);
        group.Count();
        // The start of the wait now lies a year in the future. Measured by the clock alone, the
        // film would be gone for that long.
        stage.Clock.Skip(TimeSpan.FromDays(-365));
        stage.Run(WaitSeconds + 1);
        Assert.True(group.IsReady);
        group.Count();
        // Cuts the running wait from 100 seconds to 5, so 6 are enough.
        films.OverrideTimers(5);
        stage.Run(6);
        Assert.True(group.IsReady);
    }
}
