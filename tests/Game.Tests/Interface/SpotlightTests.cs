/*
 * Hands acts of different ranks to Spotlight and checks which begins, when, and whether it counts
 * as seen. Show builds an act whose callbacks write to two lists: told keeps the history, shown
 * holds what is on the screen now. A test hands in acts, lets time pass with stage.Run, plays the
 * player by steering, tapping or removing names from shown, and compares Told with the expected
 * sequence. Later tests replace single callbacks to bring in waiting, failing or unneeded acts.
 */
using System.Linq;
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Buttons;
using Dunefall.Game.Interface.Widgets;
using Xunit;

namespace Dunefall.Game.Tests.Interface;

public sealed class SpotlightTests : OnStage
{
    /// <summary>
    /// Each act from Show needs this many seconds on the screen to count as seen. Most waiting
    /// times below are chosen just under or over a multiple of it.
    /// </summary>
    const float ReadSeconds = 2;

    /// <summary>Names of the acts in the order in which they began. A name in brackets stands for an act that was
    /// seen.</summary>
    readonly List<string> told = [];

    /// <summary>
    /// Names of the acts on the screen: begin adds, end removes, isOn looks them up. A test that
    /// removes a name itself acts as the player who closes the window.
    /// </summary>
    readonly List<string> shown = [];

    /// <summary>
    /// xUnit builds a new instance for each test case, so both lists start empty and input is
    /// switched on again.
    /// </summary>
    public SpotlightTests() => User.GetInput().inputEnabled = true;

    string Told => string.Join(" ", told);

    /// <summary>Hands in an act. Questions and films end only when <see cref="shown"/> is emptied.</summary>
    Act Show(Rank rank, string name = "", object? content = null)
    {
        // Without a name the act takes that of its rank, so tests can compare with
        // rank.ToString(). Acts that are on the screen together need different names, since isOn
        // and end go by the name alone.
        name = name == "" ? rank.ToString() : name;
        var act = new Act(rank)
        {
            begin = () =>
            {
                told.Add(name);
                shown.Add(name);
            },
            isOn = () => shown.Contains(name), end = () => shown.Remove(name), secondsToRead = ReadSeconds,
            onSeen = () => told.Add($"({name})"), content = content,
        };
        // The act is handed in before the caller receives it. Tests that change the returned act
        // do so before they let time pass, as Spotlight asks its callbacks only then.
        Spotlight.Await(act);
        return act;
    }

    [Fact]
    public void Of_all_that_comes_at_the_same_time_the_most_important_is_shown_first_and_each_alone()
    {
        // The acts arrive in reverse, so the order of arrival can't produce the expected result.
        // Enum.GetValues sorts by value, hence a smaller value means more important.
        foreach (var rank in Enum.GetValues<Rank>().Reverse())
            Show(rank);
        foreach (var rank in Enum.GetValues<Rank>())
        {
            stage.RunUntil(() => shown.Contains(rank.ToString()));
            Assert.Single(shown);
            // The extra 0.1 s lets onSeen write the name in brackets before the act is closed. If
            // the act has ended by itself, Remove finds nothing and does no harm.
            stage.Run(ReadSeconds + 0.1);
            shown.Remove(rank.ToString());
        }
        stage.Frames();
        Assert.Equal(string.Join(" ", Enum.GetValues<Rank>().Select(static one => $"{one} ({one})")), Told);
    }

    [Theory]
    [InlineData(Rank.Scene), InlineData(Rank.News), InlineData(Rank.Flight), InlineData(Rank.WayHome)]
    [InlineData(Rank.Offer)]
    public void What_is_on_the_screen_stays_although_something_more_important_comes(Rank first)
    {
        Show(first, "first");
        stage.RunUntil(() => shown.Count > 0);
        Show(Rank.Scene, "second");
        // After 1.5 s the first act is unread and must still stand alone. After 2.5 s it has been
        // read and may go, and only then the second begins.
        stage.Run(ReadSeconds - 0.5);
        Assert.Equal(["first"], shown);
        stage.Run(1);
        shown.Remove("first");
        stage.Run(0.1);
        Assert.Equal("first (first) second", Told);
    }

    [Fact]
    public void The_answer_to_a_press_comes_at_once_and_news_that_it_interrupts_begins_anew()
    {
        Show(Rank.News);
        stage.Run(1);
        Show(Rank.Answer);
        stage.Run(0.1);
        Assert.Equal(["Answer"], shown);
        // The answer needs 2 s and the news, which had 1 s before, needs its full 2 s again. That
        // makes 4 s of the 4.3 s since the answer came. The first "News" has no brackets after it
        // because it was cut off.
        stage.Run(2 * ReadSeconds + 0.2);
        Assert.Equal("News Answer (Answer) News (News)", Told);
    }

    [Fact]
    public void News_that_says_the_same_as_other_news_that_is_not_read_yet_is_told_with_it()
    {
        Show(Rank.News, "first", "Plank");
        Show(Rank.News, "second", "Plank");
        Show(Rank.News, "other", "Lantern");
        stage.Run(1);
        // The third arrives while the first is on the screen and is still marked as seen with it.
        // Neither the second nor the third begins itself, so they appear only in brackets.
        Show(Rank.News, "third", "Plank");
        stage.Run(2 * ReadSeconds);
        // The first was read long ago, so the same content now counts as fresh news and begins by
        // itself.
        Show(Rank.News, "late", "Plank");
        stage.Run(0.1);
        Assert.Equal("first (first) (second) (third) other (other) late", Told);
    }

    [Fact]
    public void Nothing_begins_behind_a_window_and_news_that_it_covers_can_be_read_afterwards()
    {
        Show(Rank.News);
        stage.Run(1);
        // An object with KeyFocus acts as an open window.
        var window = stage.Add(new SceneObject("Window") { new KeyFocus() });
        Show(Rank.Scene);
        stage.Run(10);
        Assert.Equal("News", Told);
        window.Destroy();
        // The news had 1 s before the window came, but 1.8 s more are not enough: its reading time
        // starts again once the window is gone. After 2.3 s it is read, and the scene that waited
        // behind the window follows. The news itself does not begin a second time.
        stage.Run(ReadSeconds - 0.2);
        Assert.Equal("News", Told);
        stage.Run(0.5);
        Assert.Equal("News (News) Scene", Told);
    }

    /// <summary>News and films don't wait for a player who steers.</summary>
    [Theory]
    [InlineData(Rank.Scene, true), InlineData(Rank.News, true)]
    [InlineData(Rank.Flight, false), InlineData(Rank.WayHome, false), InlineData(Rank.Offer, false)]
    [InlineData(Rank.Rating, false)]
    public void Whatever_takes_the_player_out_of_his_play_waits_until_he_pauses(Rank rank, bool comesAtOnce)
    {
        Touches.Script.Steer(Vector2.UnitY);
        stage.Run(0.2);
        Show(rank);
        stage.Run(3);
        Assert.Equal(comesAtOnce, Told != "");
        Touches.Script.Steer(default);
        // Work noted for 2 s postpones the pause although the player has stopped steering: still
        // nothing after 1 s, but the act has come by 5 s.
        Spotlight.NoteWork(2);
        stage.Run(1);
        Assert.Equal(comesAtOnce, Told != "");
        stage.Run(4);
        Assert.NotEqual("", Told);
    }

    [Theory]
    [InlineData(Rank.Flight, 0.3), InlineData(Rank.Offer, 1.9), InlineData(Rank.Rating, 1.9)]
    public void A_pause_begins_when_the_player_sees_the_place(Rank rank, double seconds)
    {
        var curtain = new Curtain();
        User.GetInput().curtains.Add(curtain);
        Show(rank);
        stage.Run(10);
        curtain.IsDown = false;
        stage.Run(seconds);
        Assert.Equal("", Told);
        stage.Run(0.3);
        Assert.Equal($"{rank}", Told);
    }

    sealed class Curtain : ICurtain
    {
        public bool IsDown { get; set; } = true;
    }

    /// <summary>The player may watch the arrow of the fishing ring for a while before he presses.</summary>
    [Theory]
    [InlineData(Rank.Scene), InlineData(Rank.News), InlineData(Rank.Flight), InlineData(Rank.WayHome)]
    [InlineData(Rank.Offer), InlineData(Rank.Rating)]
    public void Nothing_begins_before_a_game_that_the_player_plays_is_over(Rank rank)
    {
        var ring = stage.Add(new PressedByKeys { urgency = static () => PressedByKeys.Urgency.Game });
        stage.Frames(2);
        // The game lasts 20 s, far beyond the patience of 3 s, so running out of patience doesn't
        // let an act break into it.
        Show(rank).patience = 3;
        stage.Run(20);
        Assert.Equal("", Told);
        ring.sceneObject.SetActive(false);
        stage.Run(0.1);
        // Ranks below Flight come at once when the game is over. The others first need a pause,
        // for which the next 3 s are enough.
        Assert.Equal(rank < Rank.Flight, Told != "");
        stage.Run(3);
        Assert.StartsWith(rank.ToString(), Told);
    }

    [Fact]
    public void The_question_for_a_rating_leaves_when_the_player_walks_on()
    {
        Show(Rank.Rating);
        stage.RunUntil(() => shown.Count > 0);
        stage.Run(1);
        Touches.Script.Steer(Vector2.UnitY);
        // The question has been there for about 1 s and is not read yet, but steering ends it all
        // the same.
        stage.Run(0.3);
        Assert.Empty(shown);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void The_question_for_a_rating_leaves_for_news_but_not_under_the_players_finger(bool usesKeys)
    {
        Show(Rank.Rating);
        stage.RunUntil(() => shown.Count > 0);
        Show(Rank.News);
        // Eight rounds of 1.2 s make 9.6 s, more than the 6 s in which the question gives way
        // below. Each tap or key must therefore renew its stay.
        for (int i = 0; i < 8; i++)
        {
            stage.Run(1);
            if (usesKeys)
                Touches.Script.PressKey(MenuKey.Confirm);
            else
                Touches.Script.Tap(new Vector2(3, 3));
            stage.Run(0.2);
        }
        Assert.Equal(["Rating"], shown);
        stage.Run(6);
        Assert.Equal("Rating (Rating) News", Told);
    }

    [Fact]
    public void News_returns_after_other_news_until_the_player_has_noticed_it()
    {
        bool isThere = false;
        Show(Rank.News, "ready").isNoticed = () => isThere;
        // With nothing else waiting, unnoticed news stays well beyond its reading time and is not
        // marked as seen.
        stage.Run(10);
        Assert.Equal(["ready"], shown);
        Show(Rank.News, "other");
        // The other news takes the place, is read in 2 s and hands it back. "ready" is then told a
        // second time, as it begins anew.
        stage.Run(2 * ReadSeconds);
        Assert.Equal("ready other (other) ready", Told);
        isThere = true;
        stage.Run(ReadSeconds);
        Assert.Equal("ready other (other) ready (ready)", Told);
    }

    /// <summary>Three messages come one after the other while the player is away, and begin anew when he is
    /// back.</summary>
    [Fact]
    public void Of_several_news_that_nobody_notices_each_comes_once_and_the_last_one_stays()
    {
        bool isThere = false;
        foreach (string name in (string[])["first", "second", "third"])
        {
            Show(Rank.News, name).isNoticed = () => isThere;
            stage.Run(4 * ReadSeconds);
        }
        Assert.Equal("first second third", Told);
        isThere = true;
        // The third is still on the screen and is marked as seen without beginning again. The
        // first and second were displaced and each needs a new beginning; three readings of 2 s
        // fit into the 8 s.
        stage.Run(4 * ReadSeconds);
        Assert.Equal("first second third (third) first (first) second (second)", Told);
    }

    [Fact]
    public void News_does_not_wait_behind_news_that_waits_for_a_pause()
    {
        Touches.Script.Steer(Vector2.UnitY);
        stage.Run(0.2);
        // This act comes first in line and can't begin while the player steers. It must not block
        // the one behind it.
        Show(Rank.News, "far").waitsForPause = static () => true;
        Show(Rank.News, "near");
        stage.Run(1.2);
        Assert.Equal("near", Told);
    }

    /// <summary>Two buildings are finished while the player works, and a scene waits for him, too.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void Of_two_news_that_wait_for_a_pause_the_second_stays_patient_until_the_first_was_told(bool isSceneWaiting)
    {
        if (isSceneWaiting)
            Show(Rank.Scene).waitsForPause = static () => true;
        var news = Array.ConvertAll(["first", "second"], name => Show(Rank.News, name));
        foreach (var one in news)
            (one.waitsForPause, one.patience) = (static () => true, 8);
        // The player works for the whole 12 s, so only lost patience can bring news. The first
        // begins after about 8 s and is read by about 10 s. If the patience of the second ran at
        // the same time, it would follow before the 12 s are over.
        Spotlight.NoteWork(12);
        stage.Run(12);
        Assert.Equal("first (first)", Told);
        stage.Run(3 * ReadSeconds);
        // A scene ends only when its name is removed, so this makes room for the second news if
        // the scene came before it.
        shown.Clear();
        stage.Run(3 * ReadSeconds);
        Assert.EndsWith("second (second)", Told);
        // The first was told out of impatience, the second in a real pause.
        Assert.Equal((false, true), (news[0].IsInPause, news[1].IsInPause));
    }

    /// <summary>The card of the story must be read before a scene, but not before this news.</summary>
    [Theory]
    [InlineData(false, "Scene"), InlineData(true, "News")]
    public void News_overtakes_a_scene_that_waits_for_the_player_but_not_one_that_waits_for_the_card(bool isBusy,
        string first)
    {
        var card = new Card();
        stage.Add(Ui.OnScreen("Interface", new UIManager(), new SceneObject("Card") { card }));
        // When busy, the scene itself refuses to begin, and news may pass it at once. Otherwise
        // only the unread card holds it up, and the news has to stay behind it.
        Show(Rank.Scene).canBegin = () => !isBusy;
        Show(Rank.News);
        stage.Run(0.5);
        Assert.Equal(isBusy ? first : "", Told);
        card.IsRead = true;
        stage.Run(0.5);
        Assert.Equal(first, Told);
    }

    /// <summary>
    /// A card that is unread until the test says otherwise. It leaves its place when told to hide
    /// and returns when told to show.
    /// </summary>
    sealed class Card : Component, IQuestCard
    {
        public bool IsThere { get; private set; } = true;
        public bool IsRead { get; set; }
        public void HideOnCameraTween(bool active) => IsThere = !active;
    }

    /// <summary>The hero only lifts his hand at first, so the camera is still with him.</summary>
    [Fact]
    public void A_scene_lasts_as_long_as_its_routine()
    {
        var hero = stage.Add(new KeepsClear());
        Spotlight.Await(new Act(Rank.Scene, () => hero.StartRoutine(Play())));
        stage.Run(0.1);
        Show(Rank.News);
        // The routine takes 3 s. After 2.6 s the scene is still on and holds back the news; after
        // 3.3 s it is over and the news has begun.
        stage.Run(2.5);
        Assert.Equal((true, ""), (Spotlight.IsSceneOn, Told));
        stage.Run(0.7);
        Assert.Equal((false, "News"), (Spotlight.IsSceneOn, Told));
    }

    /// <summary>The log tells only of a scene that could not begin.</summary>
    [Theory]
    [InlineData(0, 0), InlineData(1, 1)]
    public void A_scene_whose_object_is_destroyed_meanwhile_or_before_it_begins_is_over(float delay, int problems)
    {
        var hero = stage.Add(new KeepsClear());
        Spotlight.Await(new Act(Rank.Scene, () => hero.StartRoutine(Play())) { delay = delay });
        stage.Run(0.5);
        // Without a delay the scene is already running at 0.5 s and ends quietly with its hero.
        // With a delay of 1 s it has not begun, and its failed start is the one problem in the
        // log. The news is read in both cases.
        hero.sceneObject.Destroy();
        Show(Rank.News);
        stage.Run(4);
        Assert.Equal(("News (News)", problems), (Told, stage.Problems.Count));
    }

    [Fact]
    public void An_act_whose_sign_is_destroyed_lets_others_follow()
    {
        var sign = stage.Add(new SceneObject("Sign"));
        Show(Rank.Scene).isOn = () => sign.ActiveSelf;
        Show(Rank.News);
        stage.Run(1);
        Assert.Equal("Scene", Told);
        // The scene was on for only 1 s, so it ends unread and leaves no name in brackets.
        sign.Destroy();
        stage.Run(0.1);
        Assert.Equal("Scene News", Told);
    }

    static IEnumerator<Wait> Play()
    {
        yield return Wait.Seconds(3);
    }

    /// <summary>
    /// Each row replaces one callback of an act with one that throws. The text names the case and
    /// also serves as the name of the act.
    /// </summary>
    public static TheoryData<string, Action<Act>> Faults => new()
    {
        { "can't begin", static act => act.canBegin = Fail },
        { "doesn't know whether it is known", static act => act.isKnown = Fail },
        { "doesn't know whether it needs the card's place", static act => act.needsCardsPlace = Fail },
        { "fails as it begins", static act => act.begin = static () => Fail() },
        { "doesn't know whether it is on", static act => act.isOn = Fail },
        { "fails when it was seen", static act => act.onSeen = static () => Fail() },
        { "fails at its end", static act => act.end = static () => Fail() },
    };

    /// <summary>
    /// Returns bool so that it fits callbacks that answer a question as it is. Those without a
    /// result wrap it in a lambda that drops the value.
    /// </summary>
    static bool Fail() => throw new InvalidOperationException("broken");

    [Theory, MemberData(nameof(Faults))]
    public void An_act_that_fails_is_logged_and_dropped_and_the_others_go_on(string fault, Action<Act> breakIt)
    {
        breakIt(Show(Rank.News, fault));
        Show(Rank.News);
        stage.Run(2 * ReadSeconds + 1);
        // An act whose end was replaced can't take its own name out of shown, so the test does it.
        shown.Remove(fault);
        stage.Run(2 * ReadSeconds);
        // What comes before differs with the fault, so only the ending is compared. A single
        // problem means that the broken act is not tried again frame after frame.
        Assert.EndsWith("News (News)", Told);
        Assert.Contains("broken", Assert.Single(stage.Problems));
    }

    [Fact]
    public void An_act_that_comes_again_is_seen_again()
    {
        var act = Show(Rank.News);
        stage.Run(2 * ReadSeconds);
        Spotlight.Await(act);
        stage.Run(2 * ReadSeconds);
        Assert.Equal("News (News) News (News)", Told);
    }

    [Fact]
    public void An_act_that_the_player_no_longer_needs_is_left_out()
    {
        Show(Rank.News, "first");
        Show(Rank.News, "known").isKnown = static () => true;
        Show(Rank.News, "pointless").isPointless = static () => true;
        Show(Rank.News, "last");
        stage.Run(3 * ReadSeconds);
        // A known act is marked as seen without beginning, even ahead of the first. A pointless
        // one leaves no trace.
        Assert.Equal("(known) first (first) last (last)", Told);
    }
}
