/*
 * Checks what the game counts and reports about play: level starts and wins, custom events, the
 * contents of the bag and the event log shown to developers. The counters are static members of
 * SessionLogging, fed by a session that is run and won. Events are compared through stage.Told and
 * mistakes through stage.Problems, both collected by the stage. The screen test follows one event
 * from DisplayEvent to a label and to the clipboard.
 */
using Dunefall.Engine.Assets;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Core.Session;
using Dunefall.Game.DevTools;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Reports;
using Dunefall.Game.Tests.Core.Save;
using Xunit;

namespace Dunefall.Game.Tests.Reports;

public sealed class AnalyticsTests : OnStage
{
    [Fact]
    public void Every_start_of_play_is_counted_once_even_after_scene_changes_and_restarts()
    {
        // The scene is passed as a function, so that a start can build its own SessionLogging.
        var game = new SavedGame(folder, static () => [new SceneObject("Counter") { new SessionLogging() }]);
        game.Start();
        // A scene change must not leave a second counter listening; two runs would then count as
        // more than 2.
        SceneManager.Load("Home");
        stage.Frames(2);
        User.GetSession().RunGame();
        User.GetSession().Win();
        User.GetSession().RunGame();
        // Saved before the restart, so the total goes on from 2 to 3, while the session counts
        // begin again and reach 1 and 0.
        User.GetData().SaveData();
        Assert.Equal((2, 2, 1),
            (SessionLogging.totalLevelsStarted, SessionLogging.sessionLevelsStarted,
            SessionLogging.sessionLevelsPassedCount));
        game.Start();
        User.GetSession().RunGame();
        Assert.Equal((3, 1, 0),
            (SessionLogging.totalLevelsStarted, SessionLogging.sessionLevelsStarted,
            SessionLogging.sessionLevelsPassedCount));
    }

    /// <summary>
    /// Each call yields two messages, one for Plovex and one custom, in this order. An object is
    /// written as JSON. The last arguments, "Gems" and "Video", don't appear in the texts.
    /// </summary>
    [Fact]
    public void Reported_events_contain_their_names_and_numbers()
    {
        CustomEventsService.Track_Upgrade_Building("Well", 3);
        CustomEventsService.ScreenCustomTrackRewardOffer("skip_time", "bench", "Gems");
        CustomEventsService.UseCustomTrackRewardOffer("tools",
            new() { source = "bench", currency = "none", count = 1, total = 4 }, "Video");
        Assert.Equal(
        [
            "Plovex: upgrade_building: Well, 3", "custom upgraded building: Well, level: 3",
            "Plovex: reward_screen: skip_time, bench", "custom track rewarded offer: reward_screen, skip_time, bench",
            """Plovex: reward_use: tools, {"source":"bench","currency":"none","count":1,"total":4}""",
            "custom track rewarded offer: reward_use, tools, " +
                """{"source":"bench","currency":"none","count":1,"total":4}""",
        ], stage.Told);
    }

    [Fact]
    public void Only_the_first_slot_of_an_item_is_reported()
    {
        var wood = new CommonItem { name = "Wood" };
        var bag = new CharacterInventoryCollection(capacity: 3);
        bag.Add(wood, 4);
        // Put straight into the slot list, so that wood is sure to fill a second slot. Its 9 is
        // neither added to the 4 nor listed, but logged as one problem.
        bag.GetSlots().Add(new InventorySlot(wood, 9));
        Assert.Equal([new("Wood", 4)], CustomEventsService.GetAllCurrentItem(bag));
        Assert.StartsWith("Item Wood not tracked", Assert.Single(stage.Problems));
    }

    /// <summary>
    /// Without isDebug both the label and the copied text stay empty, yet Instance must still be
    /// set, as the test calls it in both cases.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Developers_see_events_on_the_screen_and_can_copy_them_later(bool isDebug)
    {
        Resources.Register("Core Configurations/Global Game Settings", () => new Settings { isDebug = isDebug });
        string copied = "";
        // Catches the text that would go to the clipboard, so that it can be compared.
        Application.Clipboard = text => copied = text;
        var latest = new Label();
        var all = new Label();
        var kept = new AnalyticsLogsData { logsPanel = new UIPanel(), logs = all };
        stage.Add(Ui.OnScreen("Events",
            Ui.Object("Latest", Anchor.Top, default, default, new UIDebugEventLogs { textLogs = latest }, latest),
            Ui.Object("All", Anchor.Bottom, default, default, kept, all)));
        UIDebugEventLogs.Instance!.DisplayEvent("<color=green>sieve</color>");
        kept.CopyLogsData();
        // The label keeps the colour tags, while the log strips them and puts a line break before
        // the event.
        Assert.Equal(isDebug ? ("<color=green>sieve</color>", Environment.NewLine + "sieve") : ("", ""),
            (latest.text, copied));
        kept.Clear();
        Assert.Equal("", kept.LogsData);
    }
}
