/*
 * Plays moments at which the quest card, camera flights, the ribbon, popups, notices and the
 * question for a rating compete for the player's attention. A test goes to a step with Begin or
 * BeginBefore, sets up the clash, lets time pass on the inherited stage and then checks what can
 * be seen. Watch is the common measure for this: it polls the table of things frame by frame and
 * counts how often they appear. Other tests wait for the camera or for the tree's level, which
 * they have to read before the wait that compares it.
 */
using System.Linq;
using Dunefall.Content.Items;
using Dunefall.Content.Recipes;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Crafting;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Screens;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.Tools;
using Dunefall.Game.Quests.Panel;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Upgrades.Buildings;
using Dunefall.Game.Upgrades.Panels;
using Dunefall.Game.Upgrades.Tree;
using Xunit;

namespace Dunefall.Story.Tests;

/// <summary>Tests moments of the real story at which several things want to be seen at once.</summary>
public sealed class OneThingAtATimeTests : InStory
{
    /// <summary>
    /// Watch sets the clock to this rate, so that its frame counts can be turned into seconds: 30 s
    /// are 900 frames.
    /// </summary>
    const int FramesPerSecond = 30;

    /// <summary>Seconds for which something has to be on the screen, so that a player can read it.</summary>
    const double SecondsToRead = 1;

    /// <summary>
    /// This name hides the drawing class within the tests, so they have to write
    /// Engine.Drawing.Screen when they resize the picture.
    /// </summary>
    static T Screen<T>() where T : UIElement => UIManager.GetModule<T>()!;
    static UIPopupUnlockRecipe Notice => Screen<UICraftTable>().uiPopupUnlockRecipe;

    /// <summary>Everything that comes by itself, and when it can be seen.</summary>
    static readonly (string name, Func<bool> isSeen)[] all =
    [
        ("card", static () => Screen<UIQuestInfo>() is { sceneObject.ActiveSelf: true, canvas.alpha: > 0.5f }),
        ("flight", static () => CameraHandler.IsAway),
        ("ribbon", static () => Screen<UIRibbon>().sceneObject.ActiveSelf),
        ("better", static () => Screen<UP_Popup>() is { IsShowed: true }),
        ("notice", static () => Notice.sceneObject.ActiveSelf),
        ("stars", static () => Screen<UIRateUs>().IsShowed),
    ];

    /// <summary>Lets time pass and returns how often each thing was seen. The test fails if one of them is gone before
    /// it could be read.</summary>
    Dictionary<string, int> Watch(double seconds)
    {
        stage.Clock.framesPerSecond = FramesPerSecond;
        var counts = all.ToDictionary(static one => one.name, static _ => 0);
        int[] frames = new int[all.Length];
        for (int frame = 0; frame < seconds * FramesPerSecond; frame++)
        {
            stage.Frames();
            for (int i = 0; i < all.Length; i++)
            {
                bool isSeen = all[i].isSeen();
                // The counter rises while the thing is seen, but only its step from 0 to 1 adds an
                // appearance. A thing that is already there in the first frame counts as one.
                if (isSeen && frames[i]++ == 0)
                    counts[all[i].name]++;
                if (isSeen)
                    continue;
                // Three cases pass: the thing was away anyway, it has been there since frame 0, so
                // that its true start is unknown, or it lasted long enough. Seen first in frame 40
                // and gone in frame 60, it has 20 frames and fails, as 31 are needed. Gone in
                // frame 12 after 12 frames, it passes. What is still there at the end is not
                // judged.
                Assert.True(frames[i] == 0 || frames[i] == frame || frames[i] > SecondsToRead * FramesPerSecond,
                    $"The {all[i].name} is gone after {frames[i]} frames, {frame / FramesPerSecond} s from the start.");
                frames[i] = 0;
            }
        }
        return counts;
    }

    /// <summary>News about a better tool, a finished building and the flights to the next goals come together
    /// here.</summary>
    [Theory]
    [InlineData("vacuum_2", "Vacuum", 540, 960), InlineData("pickaxe_2", "Pickaxe", 540, 960)]
    [InlineData("basin_2", "Water Basin Rings", 540, 960), InlineData("house_a2", "House A Rooms", 540, 960)]
    [InlineData("tree_2", "Tree of Life", 1280, 720), InlineData("house_a", "House A", 1280, 720)]
    public void The_quest_card_never_flashes_up_between_two_things_that_need_its_place(string step, string price,
        int width, int height)
    {
        Begin(step);
        Engine.Drawing.Screen.Resize(width, height);
        BeRich();
        Bag.Add(Item.Lantern, 10);
        Go(Panel(price).transform.Position);
        stage.Run(3);
        Panel(price).Buy();
        stage.RunUntil(() => IsOver(step), seconds: 120);
        // The card may come up to three times, but Watch fails if one of these appearances ends
        // within a second, and that rules out a flash.
        Assert.InRange(Watch(30)["card"], 1, 3);
        Engine.Drawing.Screen.Resize(1280, 720);
    }

    /// <summary>The messages that two products are finished come first, and then the flight to the next goal.</summary>
    [Theory]
    [InlineData("house_a"), InlineData("pickaxe_3")]
    public void The_quest_card_appears_once_after_a_restart_with_orders_at_the_craft_table(string step)
    {
        Begin(step);
        BeRich();
        stage.Run(4);
        for (int i = 0; i < 2; i++)
            Screen<UICraftTable>().Find(Craft.Plank.recipe)!.uiCraftSlot.OnCraftClick();
        // The step is completed before the game is saved, so that the restart has a new goal to
        // show besides the two orders.
        DiNodeExternal.Get<ValidatorsSequence>()!.lastActivatedQuest.Debug_ForceComplete();
        stage.Run(1);
        Save();
        stage.Clock.Skip(TimeSpan.FromMinutes(10));
        Start();
        var seen = Watch(25);
        Assert.Equal((true, 1, 1), (seen["notice"] > 0, seen["flight"], seen["card"]));
    }

    [Fact]
    public void A_tree_that_is_paid_during_a_celebration_grows_before_the_players_eyes_afterwards()
    {
        Begin("tree_2");
        BeRich();
        Go(Find("Tree of Life").transform.Position + new Vector3(0, 0, -2));
        stage.Run(3);
        Find("House A").GetInChildren<Celebration>()!.Play();
        stage.RunUntil(static () => Screen<UIRibbon>().IsShowed);
        Panel("Tree of Life").Buy();
        var looks = Find("Tree of Life").Get<TreeOfLife>()!.upgradeItem;
        // Read after the purchase but before the ribbon leaves. If the tree grew behind the
        // ribbon, the last wait would end at once, and the check of the camera would decide.
        int before = looks.Level;
        stage.RunUntil(static () => !Screen<UIRibbon>().sceneObject.ActiveSelf);
        stage.RunUntil(() => looks.Level > before, seconds: 20);
        Assert.True(CameraHandler.IsAway, "the tree grows while the player looks elsewhere");
    }

    /// <summary>The hero pays and goes on to the next rock while the tree is still getting ready.</summary>
    [Fact]
    public void The_tree_waits_with_its_scene_until_the_hero_has_finished_his_work()
    {
        Begin("tree_2");
        BeRich();
        Panel("Tree of Life").Buy();
        var work = player.Hero.GetInParents<IDiNode>()!.Get<GameplayAttributes>()!;
        // The tag alone makes the hero count as busy, without a real rock. It is set after the
        // purchase, when the tree's scene is already due.
        work.AddTag(GameplayTag.CharacterInAction);
        var looks = Find("Tree of Life").Get<TreeOfLife>()!.upgradeItem;
        int before = looks.Level;
        stage.Run(8);
        // The level must not move during eight seconds with the tag. The tree may grow once the
        // tag is gone, and then only with the camera away.
        Assert.Equal(before, looks.Level);
        work.RemoveTag(GameplayTag.CharacterInAction);
        stage.RunUntil(() => looks.Level > before);
        Assert.True(CameraHandler.IsAway, "the tree grows while the player looks elsewhere");
    }

    /// <summary>The hero raises his watering can before the camera flies to the tree.</summary>
    [Theory]
    [InlineData("tree_1"), InlineData("tree_2"), InlineData("tree_5")]
    public void A_player_who_taps_a_tool_while_the_hero_raises_his_watering_can_still_sees_the_tree_grow(string step)
    {
        Begin(step);
        BeRich();
        Bag.Add(Item.HeartSeed, 1);
        Bag.Add(Item.Lantern, 10);
        Go(Find("Tree of Life").transform.Position + new Vector3(0, 0, -2));
        stage.RunUntil(static () => Spotlight.IsFree, seconds: 30);
        var looks = Find("Tree of Life").Get<TreeOfLife>()!.upgradeItem;
        int before = looks.Level;
        Panel("Tree of Life").Buy();
        // Locked input marks the start of the tree's scene. The tap comes 0.1 s later, while the
        // hero is still raising his can.
        stage.RunUntil(static () => !User.GetInput().inputEnabled, seconds: 60);
        stage.Run(0.1);
        Touches.Script.Tap(Ui.PixelOf((RectTransform)SceneManager.Find<UIDisplayEquipSlot>()!.transform));
        stage.RunUntil(() => looks.Level > before);
        Assert.True(CameraHandler.IsAway, "the tree grows while the player looks elsewhere");
        // Being away is not enough, as the camera could be looking at another place; the tree
        // itself has to be in the picture.
        Assert.True(FreeScreen.Shows(Find("Tree of Life").transform.Position), "the camera doesn't show the tree");
        var work = player.Hero.GetInParents<IDiNode>()!.Get<GameplayAttributes>()!;
        stage.RunUntil(() => !work.HasTag(GameplayTag.CharacterInAction));
    }

    /// <summary>The message about a finished product stays until the player shows that he is there.</summary>
    [Fact]
    public void The_tree_grows_for_a_player_who_pays_by_the_Enter_key_while_a_product_is_announced()
    {
        Begin("tree_2");
        BeRich();
        Go(Find("Tree of Life").transform.Position + new Vector3(0, 0, -2));
        stage.Run(21);
        Notice.Show(Item.Plank, isReady: true);
        stage.Run(5);
        // Nothing here calls Buy, so this one key press has to pay for the tree as well as put the
        // notice away.
        Press(MenuKey.Confirm);
        stage.RunUntil(static () => CameraHandler.IsAway);
        Assert.False(Notice.sceneObject.ActiveSelf);
    }

    /// <summary>The camera flies to the building for a second before the news appears.</summary>
    [Theory]
    [InlineData(0.3), InlineData(0.9), InlineData(1.5)]
    public void News_of_a_building_can_be_read_and_leaves_although_the_player_steers_out_of_the_flight(double seconds)
    {
        BeginBefore("east_sand");
        Go(new Vector3(0, 0, -14));
        stage.Run(5);
        Find("House A").GetInChildren<Celebration>()!.Play();
        stage.RunUntil(static () => CameraHandler.IsAway);
        // Counted from the start of the flight, 0.3 and 0.9 s fall before the ribbon appears and
        // 1.5 s after it.
        stage.Run(seconds);
        Touches.Script.Steer(Vector2.UnitY);
        stage.Run(0.5);
        Touches.Script.Steer(default);
        Assert.False(CameraHandler.IsAway);
        // The pattern is always true and only gives the result a name, so that Watch runs once and
        // both counts come from the same eight seconds. A ribbon that is already there at the
        // start counts too.
        Assert.Equal((1, 1), Watch(8) is var seen ? (seen["ribbon"], seen["card"]) : default);
        Assert.False(Screen<UIRibbon>().sceneObject.ActiveSelf);
    }

    /// <summary>The camera doesn't fly to the building then, so nothing needs the card's place.</summary>
    [Fact]
    public void The_quest_card_stays_when_a_busy_player_hears_of_a_building()
    {
        BeginBefore("east_sand");
        Go(new Vector3(0, 0, -14));
        stage.Run(5);
        Find("House A").GetInChildren<Celebration>()!.Play();
        Spotlight.NoteWork(20);
        stage.RunUntil(static () => Screen<UIRibbon>().sceneObject.ActiveSelf);
        Assert.True(Screen<UIQuestInfo>().IsThere);
        // The card is there when the watch starts, so a count of one means that it has not gone
        // and come back.
        Assert.Equal(1, Watch(5)["card"]);
    }

    /// <summary>
    /// NoteStep brings the question up in another test here. After five stars and a counted
    /// attempt, it must put nothing in line, and Spotlight.IsFree has to show this without any time
    /// passing.
    /// </summary>
    [Fact]
    public void The_quest_card_makes_no_way_for_a_question_that_the_player_has_answered_for_good()
    {
        BeginBefore("east_sand");
        Engine.Drawing.Screen.Resize(540, 960);
        Go(new Vector3(0, 0, -14));
        var question = PrepareRating();
        question.SetStar(5);
        question.CountAttempt();
        question.NoteStep();
        Assert.True(Spotlight.IsFree);
        Engine.Drawing.Screen.Resize(1280, 720);
    }

    [Fact]
    public void A_price_answers_at_once_while_the_game_asks_for_a_rating()
    {
        BeginBefore("corn");
        BeRich();
        var bed = Panel("Corn Bed A Rows");
        Go(bed.transform.Position);
        // Tops the corn up to 12, whatever the hero has already: with 5 in the bag, 7 are added.
        Bag.Add(Item.Corn, 12 - player.Has(Item.Corn));
        stage.RunUntil(() => bed.Get<PanelLook>()!.IsNear, seconds: 10);
        stage.Run(6);
        AskForRating();
        stage.Run(0.5);
        // One key press has to do both: put the question away and pay at the bed. The result is
        // read without a further wait.
        Press(MenuKey.Confirm);
        Assert.Equal((false, true), (Screen<UIRateUs>().IsShowed, Screen<UIRibbon>().IsShowed));
    }

    /// <summary>Lets the question appear as if it had been due for a while.</summary>
    static void AskForRating()
    {
        // Puts the question in line directly instead of through NoteStep. The act carries the
        // question's own Show, IsShowed and Hide, so that Spotlight can start it, see whether it
        // is on and end it.
        var question = Screen<UIRateUs>();
        Spotlight.Await(new Act(Rank.Answer)
        {
            begin = question.Show, isOn = () => question.IsShowed, end = question.Hide,
        });
    }

    /// <summary>The hero sees at the table what is ready there, and the message would cover the people around him. On
    /// upright screens, the place where he can use the table reaches beyond the picture of it.</summary>
    [Theory]
    [InlineData(1280, 720, 2.2f, false, false), InlineData(1280, 720, 2.2f, true, true)]
    [InlineData(1280, 720, 9, false, true)]
    [InlineData(540, 960, 2.2f, false, false), InlineData(540, 960, 4.4f, false, true)]
    public void A_finished_product_is_announced_unless_the_hero_has_stopped_at_the_table_and_sees_its_tick(
        int width, int height, float metres, bool isRunning, bool isAnnounced)
    {
        Begin("tree_3");
        Engine.Drawing.Screen.Resize(width, height);
        BeRich();
        // The point is given in the table's own coordinates, so it stays on the same side of the
        // table however that is turned.
        var place = SceneManager.Find<CraftTable>()!.transform.Point(new Vector3(0, 0, -metres));
        Go(place);
        var table = Screen<UICraftTable>();
        table.OnCraftSlot(table.Find(Craft.Plank.recipe)!);
        var product = table.recipeSlots.Find(static one => one.CurrentSlot is not null)!;
        // A running hero turns back every 0.2 s, so he keeps moving but stays near the table. The
        // last direction is not released, so he still runs in the half second after the loop.
        for (int i = 0; product.CurrentState != UICraftTableRecipeSlot.State.Complete; i++, stage.Run(0.2))
            if (isRunning)
                Touches.Script.Steer(i % 2 == 0 ? Vector2.UnitY : -Vector2.UnitY);
        stage.Run(0.5);
        // Put back before the assertion, so that a failure there doesn't leave the size changed.
        Engine.Drawing.Screen.Resize(1280, 720);
        // Exactly one of the two has to hold: either the notice is up, or the slot counts as
        // announced without it. On the wide screen, standing at 2.2 m gives no notice, but running
        // there or standing at 9 m does.
        Assert.Equal((isAnnounced, !isAnnounced), (Notice.sceneObject.ActiveSelf, product.IsAnnounced));
    }

    /// <summary>
    /// Looks at what is drawn rather than at a certain widget, so it finds the hand whether it
    /// shows how to walk or taps a card or button.
    /// </summary>
    static bool IsHandSeen
    {
        get
        {
            foreach (ref readonly var one in CanvasRunner.Elements)
                if (one is { IsSeen: true, Graphic: Image picture } && picture.sprite == Sprite.Pictogram("hand"))
                    return true;
            return false;
        }
    }

    /// <summary>The hand shows how to walk, taps the quest card or the button to the map.</summary>
    [Theory]
    [InlineData("yard_chest"), InlineData("sieve"), InlineData("road")]
    public void A_pointing_hand_rests_while_a_window_is_open(string step)
    {
        Begin(step);
        stage.RunUntil(static () => IsHandSeen && Spotlight.IsFree, seconds: 20);
        Screen<UISettings>().Show();
        stage.Run(0.5);
        Assert.False(IsHandSeen);
        Screen<UISettings>().Hide();
        stage.RunUntil(static () => IsHandSeen, seconds: 2);
    }

    /// <summary>
    /// The hero goes from 12 m to 2.2 m and back. The hand has a second to leave, and then 30 looks
    /// at intervals of 0.1 s make sure that it stays away while he stands there.
    /// </summary>
    [Fact]
    public void The_hand_at_the_quest_card_rests_while_the_hero_is_where_the_card_would_lead_him()
    {
        Begin("plank");
        BeRich();
        var table = SceneManager.Find<CraftTable>()!.transform;
        Go(table.Point(new Vector3(0, 0, -12)));
        stage.RunUntil(static () => IsHandSeen && Spotlight.IsFree, seconds: 20);
        Go(table.Point(new Vector3(0, 0, -2.2f)));
        stage.Run(1);
        for (int i = 0; i < 30; i++, stage.Run(0.1))
            Assert.False(IsHandSeen);
        Go(table.Point(new Vector3(0, 0, -12)));
        stage.RunUntil(static () => IsHandSeen, seconds: 2);
    }

    /// <summary>The player runs on half a second after the question has appeared. On his tablet, it needs the place of
    /// the quest card.</summary>
    [Fact]
    public void A_player_who_puts_away_the_question_for_a_rating_is_not_asked_again_after_the_next_step()
    {
        BeginBefore("east_sand");
        Engine.Drawing.Screen.Resize(800, 600);
        Go(new Vector3(0, 0, -14));
        stage.Run(6);
        var question = PrepareRating();
        question.NoteStep();
        stage.RunUntil(() => question.IsShowed);
        stage.Run(0.5);
        Assert.False(Screen<UIQuestInfo>().IsThere);
        Touches.Script.Steer(Vector2.UnitY);
        stage.Run(0.5);
        Touches.Script.Steer(default);
        Assert.False(question.IsShowed);
        question.NoteStep();
        // The same call that brought the question up before must now have no effect for 12
        // seconds.
        Assert.Equal(0, Watch(12)["stars"]);
        Engine.Drawing.Screen.Resize(1280, 720);
    }

    /// <summary>Mira calls for help this many metres north of the hero, where the question would cover her, or south
    /// of him.</summary>
    [Theory]
    [InlineData(1280, 720, 7, false), InlineData(540, 960, 5, false), InlineData(540, 960, -4, true)]
    public void The_question_for_a_rating_covers_nobody_whom_the_next_step_is_about(int width, int height, float north,
        bool isAsked)
    {
        Begin("house_a");
        Engine.Drawing.Screen.Resize(width, height);
        // With 7, the hero stands 7 m south of Mira, so she is north of him; with -4, he stands 4
        // m north of her.
        Go(Find("Mira").transform.Position + new Vector3(0, 0, -north));
        stage.Run(6);
        var question = PrepareRating();
        DiNodeExternal.Get<ValidatorsSequence>()!.lastActivatedQuest.Debug_ForceComplete();
        int frames = 0;
        // Despite its name, the counter counts looks at intervals of 0.1 s, not frames; 140 of
        // them cover 14 s.
        for (int i = 0; i < 140; i++, stage.Run(0.1))
            frames += question.IsShowed ? 1 : 0;
        Engine.Drawing.Screen.Resize(1280, 720);
        Assert.Equal(isAsked, frames > 0);
    }

    /// <summary>Two houses, a bed of corn and planks become ready while the player is away: he has closed the game, or
    /// his machine sleeps, and then only the first plank is made.</summary>
    [Theory]
    [InlineData(true, 3), InlineData(false, 1)]
    public void What_was_finished_in_the_players_absence_is_told_once_while_the_camera_stays_at_his_hero(
        bool isClosed, int planks)
    {
        Begin("free_joss");
        BeRich();
        Go(new Vector3(0, 0, -14));
        stage.Run(6);
        string[] sites = ["House C", "House D", "Corn Bed A Rows"];
        foreach (string site in sites)
            Panel(site).DebugBuy();
        for (int i = 0; i < planks; i++)
            Screen<UICraftTable>().OnCraftSlot(Screen<UICraftTable>().Find(Craft.Plank.recipe)!);
        stage.Run(3);
        Save();
        Application.SetFocus(false);
        // The day passes while the game has no focus. If it was closed, Start then goes on from
        // the save; otherwise the same running game continues.
        stage.Clock.Skip(TimeSpan.FromDays(1));
        if (isClosed)
            Start();
        Application.SetFocus(true);
        Touches.Script.Tap(default);
        // A message for each plank or each house would take longer.
        var seen = Watch(14);
        // The news of three sites and up to three planks has to shrink to one ribbon, one popup
        // and one notice, without a flight.
        Assert.Equal((0, 1, 1, 1), (seen["flight"], seen["ribbon"], seen["better"], seen["notice"]));
        Assert.True(Spotlight.IsFree, "There is still more to tell.");
        Assert.All(sites, static site => Assert.Equal(1, Panel(site).CurrentLevel));
        Assert.DoesNotContain(SceneManager.FindAll<Celebration>(),
            static one => Celebration.IsOnAt(one.transform.Position, orComing: true));
    }

    /// <summary>Both products become ready while the player is away from his game.</summary>
    [Fact]
    public void Each_product_that_was_finished_meanwhile_is_announced_when_the_player_comes_back()
    {
        Begin("tree_3");
        BeRich();
        foreach (var craft in (Craft[])[Craft.Plank, Craft.Lantern])
            Screen<UICraftTable>().OnCraftSlot(Screen<UICraftTable>().Find(craft.recipe)!);
        stage.Run(1);
        Save();
        stage.Clock.Skip(TimeSpan.FromMinutes(10));
        Start();
        // He closes the game before he has read the first message.
        stage.RunUntil(static () => Notice.sceneObject.ActiveSelf, seconds: 20);
        // The first notice has only just come up, so it counts as unread and has to be told again:
        // both products are expected after this restart.
        Restart();
        Assert.Equal(2, Messages().Count);
        Restart();
        Assert.Empty(Messages());

        // Looks every 0.1 s for 15 s and collects the different texts, so a notice that stays for
        // many looks still counts once.
        HashSet<string> Messages()
        {
            var texts = new HashSet<string>();
            for (int i = 0; i < 150; i++, stage.Run(0.1))
                if (Notice.sceneObject.ActiveSelf)
                    texts.Add(Notice.label.text);
            return texts;
        }
    }

    /// <summary>The hero comes to the craft table, and Enter would open it.</summary>
    [Fact]
    public void The_camera_lets_a_button_wait_for_the_players_key_for_five_seconds_and_then_flies_to_the_next_goal()
    {
        BeginBefore("east_sand");
        Press(MenuKey.Confirm);
        var table = SceneManager.Find<CraftTable>()!.transform;
        Go(table.Point(new Vector3(0, 0, -6)));
        stage.Run(6);
        DiNodeExternal.Get<ValidatorsSequence>()!.lastActivatedQuest.Debug_ForceComplete();
        // Holds the flight back while six seconds pass, so that it is still due when the hero
        // reaches the table.
        Spotlight.NoteWork(6);
        stage.Run(6);
        Go(table.Point(new Vector3(0, 0, -2.2f)));
        // These looks cover 4.5 s without a flight, and the wait after them allows 3 s more, so
        // the camera has to leave between 4.5 and 7.5 s after his arrival.
        for (int i = 0; i < 45; i++)
        {
            stage.Run(0.1);
            Assert.False(CameraHandler.IsAway);
        }
        stage.RunUntil(static () => CameraHandler.IsAway, seconds: 3);
    }

    [Fact]
    public void The_camera_shows_a_finished_building_between_two_things_that_the_hero_strikes()
    {
        BeginBefore("east_sand");
        Go(new Vector3(0, 0, -14));
        stage.Run(6);
        var work = player.Hero.GetInParents<IDiNode>()!.Get<ExtractionBehaviour>()!;
        // Holds the time of the latest blow, as the handler overwrites it with each one; 0 means
        // that none has fallen yet.
        double struckAt = 0;
        work.OnBlow += _ => struckAt = GameTime.time;
        // The thing has to be one that his tools can break, as the test waits for a blow on it.
        var thing = SceneManager.FindAll<ExtractableResource>().First(one => one.IsUseful
            && work.resourcesToolsRequirements.IsResourceRequrimentPassed(player.Hero.Get<CharacterInventory>()!, one));
        Go(thing.transform.Position + new Vector3(0, 0, -1.5f));
        stage.RunUntil(() => struckAt > 0);
        Find("House A").GetInChildren<Celebration>()!.Play();
        stage.RunUntil(static () => CameraHandler.IsAway, seconds: 7);
        Assert.True(thing.IsDestructed, "the camera flies away while he strikes");
        // Measured from the last blow, not the first: the camera leaves neither together with it
        // nor more than a second later.
        Assert.InRange(GameTime.time - struckAt, 0.4, 1);
    }
}
