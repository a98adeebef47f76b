/*
 * Follows villagers through their day: small talk, walks, building, work, rest and conversations,
 * along with what the screen shows of them and how the hero meets the pump and the big drum. Each
 * test begins at a story step, moves the hero or a villager into position, and then advances the
 * clock until something happens or a time limit ends the wait. Where a villager must stay put or
 * follow a single task, the test switches off her behaviour tree first, since the tree would
 * otherwise lead her elsewhere. StartSmallTalk and Restock prepare the situations that need a
 * speaking villager or a supplied village.
 */
using System.Linq;
using Dunefall.Content.Items;
using Dunefall.Engine.BehaviourTrees;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Popups;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Places;
using Dunefall.Game.Player.Riding;
using Dunefall.Game.Player.View;
using Dunefall.Game.Production.Food;
using Dunefall.Game.Production.Water;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Upgrades.Buildings;
using Dunefall.Game.Upgrades.Panels;
using Dunefall.Game.Villagers.Feelings;
using Dunefall.Game.Villagers.Life;
using Dunefall.Game.Villagers.Tasks.Moving;
using Xunit;

namespace Dunefall.Villagers.Tests;

/// <summary>Tests what villagers do all day, as the player sees it.</summary>
public sealed class VillageDayTests : InStory
{
    static List<VillagerMind> People =>
        SceneManager.FindAll<VillagerMind>().FindAll(static one => one.State.Action == ActionType.Routine);

    [Theory]
    [InlineData("Bram", "tree_2", "hopes"), InlineData("Bram", "corn", "says")]
    [InlineData("Ada", "road", "hopes"), InlineData("Ada", "house_d", "says")]
    [InlineData("Hugo", "basin_2", "hopes"), InlineData("Hugo", "bath", "says")]
    public void Villagers_hope_for_a_building_before_it_stands_and_praise_it_afterwards(string who,
        string step, string what)
    {
        Begin(step);
        // The line's key is put together from name and mood: Bram at "tree_2" must have
        // "npc_bram_hopes", and at "corn" "npc_bram_says".
        Assert.Equal($"npc_{who.ToLowerInvariant()}_{what}", Find(who).Get<SmallTalk>()!.Line);
    }

    /// <summary>On an upright screen, the quest card covers people seven metres north of the hero.</summary>
    [Theory]
    [InlineData("a scene begins", 0, 0), InlineData("she leaves the picture", 9, 0)]
    [InlineData("a card covers her", 0, 7)]
    public void A_villager_breaks_off_small_talk_when_the_player_no_longer_sees_her(string reason, float x, float z)
    {
        Begin("soup");
        Screen.Resize(540, 960);
        var mira = Find("Mira");
        var speech = StartSmallTalk(mira);
        // An offset of zero marks the case with the scene. In the other two she stays out of a
        // scene and is only moved, 9 m east or 7 m north.
        if (x == 0 && z == 0)
            Cutscene.Begin();
        mira.transform.Position += new Vector3(x, 0, z);
        stage.Run(0.5);
        Assert.False(speech.bubble.sceneObject.IsActive, $"She speaks on although {reason}.");
        Screen.Resize(1280, 720);
    }

    /// <summary>The small talk is still going on, or is over, and the scene begins with the same words.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_villager_who_has_to_say_something_in_a_scene_is_not_silenced_because_of_earlier_small_talk(
        bool isSameText)
    {
        Begin("soup");
        var speech = StartSmallTalk(Find("Mira"));
        if (isSameText)
        {
            // In this case the small talk ends first, and the same key is then said again. In the
            // other case a different line cuts into talk that is still going on.
            stage.RunUntil(() => !speech.IsTalking, seconds: 10);
            stage.Frames();
        }
        // The words come before the scene begins. As the beginning of a scene silences small talk,
        // the villager has to tell this line from the earlier one.
        speech.Say(isSameText ? speech.Key : "npc_table_laid_says");
        Cutscene.Begin();
        stage.Run(0.5);
        Assert.True(speech.bubble.sceneObject.IsActive);
    }

    /// <summary>Goes to a villager until she speaks, and lets her stay there.</summary>
    Speech StartSmallTalk(SceneObject villager)
    {
        var speech = villager.Get<SmallTalk>()!.speech;
        for (int i = 0; !speech.IsTalking; i++)
        {
            // Turns a villager who stays silent into a failure instead of an endless loop.
            Assert.True(i < 300);
            // The target is worked out anew each time, because she may walk on while the hero
            // approaches.
            Go(villager.transform.Position + new Vector3(0, 0, -1.5f));
        }
        // The tree stays off after the return, so callers can move her without her walking back.
        villager.Get<BehaviourTree>()!.Enabled = false;
        return speech;
    }

    /// <summary>The eastern dune covers the place where Mira wants to go.</summary>
    [Theory]
    [InlineData("stroll"), InlineData("errand"), InlineData("way into a house")]
    public void A_villager_whose_goal_lies_under_sand_walks_up_to_it_and_then_does_something_else(string kind)
    {
        Begin("east_sand");
        var mira = Find("Mira").Get<VillagerMind>()!;
        mira.Get<BehaviourTree>()!.Enabled = false;
        // Picks the covered place by its position: the walk point more than 8 m east.
        var covered = SceneManager.FindAll<WalkPoint>().Find(static one => one.transform.Position.X > 8)!;
        var goal = covered.transform.Position;
        // The same goal is set for all three kinds of walk: as a walk point for the stroll, as a
        // path for the way into a house, and through the callback for the errand.
        mira.walkPoints = [covered];
        mira.path = [goal];
        TreeTask walk = kind switch
        {
            "stroll" => new PatrolWalkPoints(mira),
            "errand" => new WalkTo(mira, () => goal),
            _ => new MoveToPositions(mira),
        };
        // With the tree off, this condition runs the task itself. Success and failure both count
        // as an end; only walking on for 20 s is wrong.
        stage.RunUntil(() => walk.Run() != TaskState.Running, seconds: 20);
        Assert.InRange(Vector3.Distance(mira.transform.Position, goal), 0, 4);
    }

    /// <summary>Two steps name a villager: "Let Hugo widen the basin" and "Build Wren's farm cabin".</summary>
    [Theory]
    [InlineData("Hugo", "basin_2", "Water Basin Rings"), InlineData("Wren", "cabin", "Farm Cabin")]
    public void A_villager_who_is_named_by_a_step_helps_to_build(string who, string step, string site)
    {
        Begin(step);
        var builder = Find(who);
        var place = Panel(site).Get<Footprint>()!;
        // Waits until the villager follows the daily routine, so that the purchase finds a helper
        // who is free to come.
        stage.RunUntil(() => People.Contains(builder.Get<VillagerMind>()!), seconds: 60);
        BeRich();
        Panel(site).Buy();
        stage.RunUntil(() => Vector3.Distance(builder.transform.Position, place.HelpersPlace) < 0.5f, seconds: 25);
        stage.Run(1);
        Assert.Equal("Hammer", builder.GetInChildren<Engine.Animation.Animator>()!.Current(0).Name);
        stage.RunUntil(() => Panel(site).CurrentLevel == 1, seconds: 60);
        // Arriving means less than 0.5 m, leaving more than 1 m, so a small shift on the spot
        // doesn't count as leaving.
        stage.RunUntil(() => Vector3.Distance(builder.transform.Position, place.HelpersPlace) > 1, seconds: 20);
    }

    /// <summary>Villagers take over the work only when the hero has completed its step.</summary>
    [Theory]
    [InlineData("water", "Water Pump"), InlineData("soup", "Kitchen")]
    public void Villagers_pump_and_cook_only_after_the_hero_has_done_so(string step, string place)
    {
        Begin(step);
        // With corn at hand, a missing ingredient can't be the reason why nobody cooks.
        Fill("Kitchen In", Item.Corn);
        var spot = Find(place).GetInChildren<SmartActionObject>(includeInactive: true)!;
        for (int second = 0; second < 60; second++)
        {
            Live(1);
            Assert.False(spot.IsRunning, $"{spot.Actor?.name} works there after {second} s");
        }
        // Confirms that the minute hasn't completed the step by itself, which would make the wait
        // above meaningless.
        Assert.Equal(step, Step);
        DiNodeExternal.Get<ValidatorsSequence>()!.Get<QuestStepDebug>()!.CompleteNextQuest();
        stage.RunUntil(() => spot.IsRunning, seconds: 90);
        // The actor is read while the spot is in use, because the checks after the work still need
        // to know who it was.
        var worker = spot.Actor!.Get<VillagerMind>()!;
        Assert.Equal((spot.tag, RoutineType.Work), (worker.workPlaceTag, worker.State.Routine));
        stage.RunUntil(() => !spot.IsRunning, seconds: 90);
        // The villager must also give up the workplace soon after the work ends, not just stop
        // working.
        stage.RunUntil(() => worker.workPlaceTag != spot.tag, seconds: 2);
    }

    [Theory]
    [InlineData(0, -1.3f), InlineData(0.4f, -2)]
    public void A_hero_who_stops_at_the_pump_works_it_and_the_gained_water_is_shown(float x, float z)
    {
        Begin("water");
        Bag.Add(Item.Wood, 1);
        stage.Run(2);
        var pump = SceneManager.Find<WaterPump>()!;
        Go(pump.transform.Position + new Vector3(x, 0, z));
        stage.RunUntil(() => pump.IsWork, seconds: 2);
        CountIconPopup? gain = null;
        // Keeps the popup in a variable as soon as one with the text "+10" turns up, so that its
        // picture can be compared afterwards.
        stage.RunUntil(() => (gain = SceneManager.FindAll<CountIconPopup>().Find(static one => one.text.text == "+10"))
            is not null, seconds: 6);
        Assert.Same(Item.Water.icon, gain!.image.sprite);
    }

    [Fact]
    public void The_kitchen_is_rarely_without_a_cook_while_villagers_wait_for_soup()
    {
        Begin("feast");
        Live(30);
        // Takes away the finished soup, so that the kitchen needs a cook from the start.
        Pile("Kitchen Out").RemoveAllResources();
        var kitchen = SceneManager.Find<Kitchen>()!;
        int idle = 0;
        for (int second = 0; second < 120; second++)
        {
            // Corn is refilled every second; otherwise an empty store would be counted as a
            // missing cook.
            Fill("Kitchen In", Item.Corn);
            Live(1);
            // A second counts as idle only if nobody is cooking and the kitchen isn't complete
            // either. Of the 120 samples, 44 may be idle.
            idle += kitchen.cookSO.IsRunning || kitchen.IsComplete ? 0 : 1;
        }
        Assert.True(idle < 45, $"for {idle} s of two minutes nobody stood at the pot");
    }

    [Fact]
    public void Villagers_use_every_kind_of_place_and_leave_their_houses_again_after_a_restart()
    {
        Begin("free");
        var people = SceneManager.FindAll<VillagerMind>();
        var seen = new HashSet<string>();
        VillagerMind? indoors = null;
        // The villagers only find the time to go indoors after about ten minutes.
        for (int second = 0; second < 1200; second++)
        {
            // Restocks at second 0, 60, 120 and so on, so that shops and kitchen keep giving the
            // villagers something to do.
            if (second % 60 == 0)
                Restock();
            Live(1);
            // Only a place in use counts; one that a villager has claimed but not yet reached
            // doesn't.
            foreach (var one in people)
                if (one.Spots.ClaimedObject is { IsRunning: true } spot)
                    seen.Add(spot.tag.ToString());
            if (indoors is null && (indoors = people.Find(IsIndoors)) is not null)
                seen.Add("Indoors");
        }
        // Except leaves the kinds of place that nobody has used, so a failure lists exactly those.
        Assert.Empty(
            ((string[])["Indoors", "Idle", "StreetIdle", "FarmIdle", "KitchenIdle", "Kitchen", "ShopSeller",
            "WorkbenchPickaxe"]).Except(seen));

        // The villager found earlier may have come out long ago, so the restart needs somebody who
        // is indoors right now.
        stage.RunUntil(() => people.Exists(IsIndoors), seconds: 400);
        string name = people.Find(IsIndoors)!.sceneObject.name;
        Restart();
        var back = Find(name).Get<VillagerMind>()!;
        Assert.False(IsIndoors(back));
        Live(5);
        // Five seconds later the villager must either stand on walkable ground or be properly at
        // home, and not be stuck in between.
        Assert.True(back.Agent.IsOnMesh || back.State.IsInsideDorm);
        Assert.Empty(stage.Problems);

        // Villagers who have to stay in their houses are switched off themselves.
        static bool IsIndoors(VillagerMind one) => one.sceneObject.IsActive && !one.Animator.sceneObject.IsActive;
    }

    /// <summary>Mira can be dug out before the story asks for her.</summary>
    [Theory]
    [InlineData("west_sand", "Mira")]
    [InlineData("free_mira", "Mira")]
    [InlineData("free_bram", "Bram")]
    public void A_message_names_a_villager_as_soon_as_the_hero_has_freed_him(string step, string name)
    {
        Begin(step);
        var one = Find(name).Get<VillagerMind>()!;
        Go(one.transform.Position + new Vector3(0, 0, -2));
        stage.Run(3);
        // Goes through a copy, so that the loop holds even if extracting rubble changes the
        // villager's list.
        foreach (var rubble in one.targetResource.ToArray())
            rubble.Extract(100_000, null, 0, 1);
        var news = UIManager.GetModule<UIRibbon>()!;
        stage.RunUntil(() => news.IsShowed && news.label.text == name, seconds: 1);
    }

    /// <summary>Counters and lists along the edges leave less room on an upright screen.</summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(540, 960)]
    public void A_speech_bubble_stays_on_the_screen_and_does_not_cover_the_speakers_face(int width, int height)
    {
        Begin("east_sand");
        Screen.Resize(width, height);
        BeRich();
        var mira = Find("Mira").Get<VillagerMind>()!;
        mira.Get<BehaviourTree>()!.Enabled = false;
        mira.Agent.Warp(new Vector3(0, 0, -6));
        int seen = 0;
        // Seven steps each way, from -6 to 6, make 49 places for the hero around Mira.
        for (int x = -6; x <= 6; x += 2)
            for (int z = -6; z <= 6; z += 2)
            {
                Go(mira.transform.Position + new Vector3(x, 0, z));
                mira.Speech!.Say("npc_mira_says");
                stage.Run(2);
                var face = FreeScreen.AreaOf(mira.transform.Position + new Vector3(0, 1.55f, 0), new Vector2(0.3f));
                // Where her face is off the free part of the screen, there is nothing to judge,
                // and the place isn't counted.
                if (!IsInside(face))
                    continue;
                seen++;
                var bubble = Ui.AreaOnScreen((RectTransform)mira.Speech.words.transform.Parent!);
                string where = $"while the hero stands {x} m east and {z} m north of Mira";
                // Positions are rounded, so one pixel at each edge is left out.
                var core = new Rect(bubble.X + 1, bubble.Y + 1, bubble.Width - 2, bubble.Height - 2);
                // The check uses the shrunken area: a bubble half a pixel beyond the edge still
                // passes, one two pixels beyond it fails.
                Assert.True(IsInside(core), $"Mira's words leave the window {where}: they lie at {bubble}.");
                Assert.False(bubble.Meets(face), $"Mira's words cover her face {where}.");
            }
        // At least ten places must really have been judged, or skipping nearly all of them would
        // pass as well.
        Assert.InRange(seen, 10, 49);

        // Two opposite corners are enough, because both areas are upright rectangles.
        static bool IsInside(Rect area) =>
            FreeScreen.Window.Contains(area.Min) && FreeScreen.Window.Contains(area.Max);
    }

    [Fact]
    public void A_villager_behind_the_players_counters_waits_with_his_small_talk_until_he_can_be_seen()
    {
        Begin("east_sand");
        Screen.Resize(540, 960);
        BeRich();
        var mira = Find("Mira").Get<VillagerMind>()!;
        stage.RunUntil(() => mira.State.Action == ActionType.Routine, seconds: 60);
        mira.Get<BehaviourTree>()!.Enabled = false;
        mira.Agent.Warp(new Vector3(0, 0, -6));
        Go(mira.transform.Position + new Vector3(2.2f, 0, -1));
        stage.Run(1);
        // Checks the setup: she has to be hidden from here, or her silence below would prove
        // nothing.
        Assert.False(FreeScreen.Shows(mira.transform.Position));
        for (int second = 0; second < 15; second++)
        {
            Assert.False(mira.Speech!.IsTalking, $"Mira speaks unseen after {second} s.");
            stage.Run(1);
        }
        // From two metres straight south of her she comes into view, and the talk she held back
        // has to start.
        Go(mira.transform.Position + new Vector3(0, 0, -2));
        stage.RunUntil(() => mira.Speech!.IsTalking, seconds: 15);
    }

    [Fact]
    public void Words_are_drawn_above_the_sign_of_the_heros_full_bag()
    {
        Begin("mira");
        stage.Run(4);
        // Far more sand than needed, so that the bag is full and its "MAX" sign appears.
        Bag.Add(Item.Sand, 1000);
        var speech = Find("Mira").GetInChildren<Speech>()!;
        speech.Say("npc_bram_helps_says");
        stage.Run(1);
        var drawn = new List<string>();
        foreach (ref readonly var one in CanvasRunner.Elements)
            if (one is { IsSeen: true, Graphic: Label label })
                drawn.Add(label.text);
        // What is drawn later lies on top, so the last "MAX" must come before the words. If either
        // text is missing, its index is -1 and the check fails too.
        Assert.InRange(drawn.LastIndexOf("MAX"), 0, drawn.IndexOf(speech.words.text));
    }

    [Fact]
    public void The_hero_can_listen_to_a_conversation_of_two_villagers()
    {
        Begin("free");
        Live(30);
        var chat = Find("Chat");
        var talk = chat.GetInChildren<Conversation>()!;
        Go(chat.transform.Position + new Vector3(1.5f, 0, -2.2f));
        // The button is the sign that a conversation can be listened to; up to 400 s are allowed
        // for it to come about.
        stage.RunUntil(static () => SceneManager.Find<Player_Interactable_Behaviour_Button>() is not null,
            seconds: 400);
        var sign = SceneManager.Find<Player_Interactable_Behaviour_Button>()!;
        var heard = new HashSet<Speech>();
        sign.OnClick();
        stage.RunUntil(() =>
        {
            // Notes everyone who is heard while the talk runs. A set counts speakers, not lines,
            // so one villager speaking twice isn't taken for two.
            foreach (var (speaker, _) in talk.lines)
                if (speaker.IsTalking)
                    heard.Add(speaker);
            return !talk.IsRunning;
        }, seconds: 20);
        Assert.Equal(2, heard.Count);
        Go(new Vector3(8, 0, -4));
        stage.Run(0.3);
        // Uses the sign found earlier, since the hero's leaving should switch it off and a new
        // search could miss it.
        Assert.False(sign.sceneObject.IsActive);
    }

    [Fact]
    public void A_trapped_villager_calls_for_help_whenever_the_hero_comes_into_view()
    {
        Begin("free_mira");
        var bubble = Find("Mira").GetInChildren<UIEmotions>()!.canvas.sceneObject;
        for (int visit = 0; visit < 4; visit++)
        {
            Go(new Vector3(9, 0, -16));
            // The absences last 6, 7, 8 and 9 s, so the call can't depend on one lucky rhythm.
            stage.Run(6 + visit);
            Go(new Vector3(-8, 0, -1));
            stage.RunUntil(() => bubble.IsActive, seconds: 2);
        }
    }

    /// <summary>Fills the village with food and water, and makes room for coins.</summary>
    static void Restock()
    {
        // Soup is left out on purpose of "Kitchen Out": here only corn arrives, and the villagers
        // have to cook it themselves.
        SceneManager.Find<WaterCollector>()!.AddWaterCount(60);
        foreach (var (pile, item) in new[] { ("Kitchen In", Item.Corn), ("Tomato Shop In", Item.Tomato) })
            Fill(pile, item);
        foreach (string pile in (string[])["Kitchen Coins", "Water Basin Coins", "Tomato Shop Coins"])
            Pile(pile).RemoveAllResources();
    }

    [Fact]
    public void The_big_drum_throws_a_riding_hero_back_no_faster_than_he_rides()
    {
        Begin("free");
        stage.Run(2);
        Go(Find("big_drum").transform.Position + new Vector3(4, 0, 0));
        var body = player.Hero.Get<Rigidbody>()!;
        var fastestMetresPerSecond = 0f;
        // The hero starts four metres east of the drum and steers west, straight at it.
        Touches.Script.Steer(-Vector2.UnitX);
        for (int frame = 0; frame < 200; frame++)
        {
            stage.Frames();
            fastestMetresPerSecond = MathF.Max(fastestMetresPerSecond, body.velocity.Length());
        }
        Touches.Script.Steer(Vector2.Zero);
        Assert.True(player.Hero.Get<Player_Monowheel>()!.IsRiding || player.Hero.Get<Player_Monowheel>()!.IsParked);
        // The lower bound shows that he really got up speed, the upper one limits how hard he is
        // thrown back.
        Assert.InRange(fastestMetresPerSecond, 6, 12);
    }

    /// <summary>A change of the ground would make all villagers look for a new path. The gold chest nearby changes it,
    /// so it has to be there before.</summary>
    [Fact]
    public void Beating_the_big_drum_does_not_change_the_ground_for_the_path_search()
    {
        Begin("free");
        Go(Find("Gold Chest Green").transform.Position - new Vector3(0, 0, 4));
        stage.Run(2);
        var drum = Find("Big Drum");
        var look = drum.GetInChildren<MeshView>()!.transform;
        Go(drum.transform.Position + new Vector3(4, 0, 0));
        var path = new NavigationPath();
        // The path serves as a probe and must be searched after the visit to the chest but before
        // the blow; a later change of the ground would make it outdated.
        NavigationWorld.FindPath(player.Hero.transform.Position, drum.transform.Position, path);
        Touches.Script.Steer(-Vector2.UnitX);
        // The drum swells when it is hit. Waiting for that proves the blow, without which the last
        // check would pass for nothing.
        stage.RunUntil(() => look.LocalScale.X > 1.1f, seconds: 3);
        stage.Run(1);
        Assert.True(path.IsCurrent, "the ground has changed");
    }
}
