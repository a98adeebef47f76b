using System;
using Dunefall.Game.Monetisation.Limits;
using Dunefall.Testing;
using Xunit;
using static Dunefall.Game.Monetisation.Limits.VideoCountGroupService;

namespace Dunefall.Game.Tests.Monetisation;

public sealed class FilmCountTests : OnStage
{
    const int Wait = 100;

    VideoCountGroupService films = null!;
    int changes;

    CountGroup Begin(bool waitsFromTheFirst = false, int max = 2)
    {
        films = new()
        {
            configs = [new()
            {
                Type = GroupType.SkipTime, FreeCount = 1, watchedCountMax = max,
                restoreTimeSec = Wait, RunTimerAtStart = waitsFromTheFirst
            }],
        };
        stage.Frames();
        films.Init();
        var group = films.GetGroup(GroupType.SkipTime)!;
        group.OnChangeState += () => changes++;
        return group;
    }

    [Fact]
    public void When_all_are_used_up_a_wait_brings_them_back()
    {
        var group = Begin();
        group.Count();
        group.Count();
        Assert.False(group.IsTimerRunning);
        group.Count();
        stage.Run(Wait - 10);
        Assert.Equal((3, "00:10", 1), (group.WatchedCount, group.CalculateTimeLeft(), changes));
        stage.Run(11);
        Assert.Equal((0, false, 2), (group.WatchedCount, group.IsTimerRunning, changes));
        Assert.Null(films.GetGroup(GroupType.GoldChest));
    }

    [Fact]
    public void The_wait_may_begin_with_the_first()
    {
        var group = Begin(waitsFromTheFirst: true);
        group.Count();
        stage.Run(Wait / 2);
        group.Count();
        stage.Run(Wait / 2 + 1);
        Assert.Equal(0, group.WatchedCount);
    }

    [Fact]
    public void Nobody_waits_longer_because_of_his_clock()
    {
        var group = Begin(max: 0);
        group.Count();
        stage.Clock.Skip(TimeSpan.FromDays(-365));
        stage.Run(Wait + 1);
        Assert.True(group.IsReady);
        group.Count();
        films.OverrideTimers(5);
        stage.Run(6);
        Assert.True(group.IsReady);
    }
}
