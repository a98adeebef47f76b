using Dunefall.Game.Monetisation.Limits;
using Xunit;
using static Dunefall.Game.Monetisation.Limits.VideoCountGroupService;

namespace Dunefall.Game.Tests.Monetisation;

public sealed class FilmCountTests : OnStage
{
    const int WaitSeconds = 100;

    VideoCountGroupService films = null!;
    int changes;

    CountGroup Begin(bool waitsFromTheFirst = false, int max = 2)
    {
        films = new()
        {
            configs = [new()
            {
                Type = GroupType.SkipTime, FreeCount = 1, watchedCountMax = max,
                restoreTimeSec = WaitSeconds, RunTimerAtStart = waitsFromTheFirst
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
        group.Count();
        stage.Run(WaitSeconds - 10);
        Assert.Equal((3, "00:10", 1), (group.WatchedCount, group.CalculateTimeLeft(), changes));
        stage.Run(11);
        Assert.Equal((0, false, 2), (group.WatchedCount, group.IsTimerRunning, changes));
        Assert.Null(films.GetGroup(GroupType.GoldChest));
    }

    [Fact]
    public void The_wait_for_new_films_can_begin_with_the_first_one()
    {
        var group = Begin(waitsFromTheFirst: true);
        group.Count();
        stage.Run(WaitSeconds / 2);
        group.Count();
        stage.Run(WaitSeconds / 2 + 1);
        Assert.Equal(0, group.WatchedCount);
    }

    [Fact]
    public void Setting_the_clock_back_does_not_lengthen_the_wait_for_new_films()
    {
        var group = Begin(max: 0);
        group.Count();
        stage.Clock.Skip(TimeSpan.FromDays(-365));
        stage.Run(WaitSeconds + 1);
        Assert.True(group.IsReady);
        group.Count();
        films.OverrideTimers(5);
        stage.Run(6);
        Assert.True(group.IsReady);
    }
}
