/*
 * Follows three kinds of counter through running, saving, a restart and completion. Start builds a
 * new manager with the same definitions and starts a saved game in the same folder, so a second
 * call stands for the next launch and finds what the first one stored. Shown turns the running
 * counters into one line of text, which lets a test compare names, times and order together. The
 * clock of the stage drives the time, so no real waiting is needed.
 */
using System.Linq;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Spare.Interface.Counters;
using Dunefall.Game.Tests.Core.Save;
using Xunit;
using static Dunefall.Game.Spare.Interface.Counters.UICounterManager;

namespace Dunefall.Game.Tests.Spare.Interface;

public sealed class CounterTests : OnStage
{
    /// <summary>
    /// The labels and the icon are created inside the factory, so counters made from this template
    /// don't share them. The same instances go to the UICounter and into the child objects.
    /// </summary>
    static readonly Template view = new("Counter", static () =>
    {
        Label name = new();
        Label time = new();
        var icon = new Image();
        return Ui.Object("", Anchor.Centre, default, default,
            new UICounter { timerIcon = icon, timerNameText = name, timerTimeText = time },
            Ui.Object("Icon", Anchor.Centre, default, default, icon),
            Ui.Object("Name", Anchor.Centre, default, default, name),
            Ui.Object("Time", Anchor.Centre, default, default, time));
    });

    UICounterManager Start()
    {
        var layout = new VerticalLayout();
        var manager = new UICounterManager
        {
            timersLayout = layout, timerTemplate = view,
            timersData =
            [
                new() { timerName = "boost", timerCountType = CountType.realtime, timeTotal = 100 },
                new() { timerName = "chest", timerCountType = CountType.timestamp, timeTotal = 3725 },
                new() { timerName = "steps", timerCountType = CountType.manual, timeTotal = 3 },
            ],
        };
        new SavedGame(folder,
            () => [Ui.OnScreen("Screen", manager, Ui.Object("List", Anchor.Centre, default, default, layout))]).Start();
        stage.Frames();
        // The counters are set up only after the game has started and frames have run, so the
        // manager is already on the stage.
        manager.InitializeTimer();
        return manager;
    }

    /// <summary>
    /// Reads timers, which holds the running counters, and not timersData, which holds the
    /// definitions. A finished counter therefore drops out of the text.
    /// </summary>
    static string Shown(UICounterManager manager) =>
        string.Join(", ", manager.timers.Select(static one => $"{one.timerNameText.text} {one.timerTimeText.text}"));

    [Fact]
    public void Running_counters_go_on_at_the_next_start()
    {
        var manager = Start();
        // Null starts a counter from its timeTotal, while the manual one starts at 0. The 3725
        // seconds of the chest are 1:02:05, and the text shows only minutes and seconds.
        foreach (var counter in manager.timersData)
            manager.RunTimer(counter.timerName, counter.timerCountType == CountType.manual ? 0 : null);
        Assert.Equal("boost 01:40, chest 02:05, steps LVL 0/3", Shown(manager));
        stage.Run(10.5);
        manager.ManualCountTimer(-1, 2);
        Assert.Equal("boost 01:29, chest 01:54, steps LVL 1/3", Shown(manager));
        User.GetData().SaveData();
        // Adds an entry with an unknown name, one with too few parts and one whose number can't be
        // read. Each must end as a reported problem, and the bad "boost" must not displace the
        // good one.
        Preferences.Set("UICounters", Preferences.GetText("UICounters") + "gone+5+7/broken/boost+many+7/");
        Preferences.Flush();

        // A minute passes between the two runs. The realtime counter stays at 01:29, but the
        // timestamp counter loses it and goes from 01:54 to about 00:54.
        stage.Clock.Skip(TimeSpan.FromMinutes(1));
        manager = Start();
        Assert.Equal(3, stage.Problems.Count);
        Assert.StartsWith("boost 01:29, chest 00:5", Shown(manager));
        int complete = 0;
        manager.timersData[2].onTimerComplete += () => complete++;
        // The three counts raise the completion event once, and the finished counter is missing
        // from the next text.
        manager.ManualCountTimer(-1, 2);
        manager.ManualCountTimer(-1, 2);
        manager.ManualCountTimer(-1, 2);
        Assert.Equal(1, complete);
        stage.Run(60);
        Assert.Equal("boost 00:28, chest 59:54", Shown(manager));
        // Boost had 28 seconds left, so these 30 end it and only the chest remains.
        stage.Run(30);
        Assert.Equal("chest 59:24", Shown(manager));
        manager.FinishAllActiveTimers();
        User.GetData().SaveData();
        Assert.Equal("", Preferences.GetText("UICounters"));
    }
}
