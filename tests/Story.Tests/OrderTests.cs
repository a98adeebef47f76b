/*
 * Plays the story out of its intended order: villagers are freed, goods gained or steps skipped
 * before the story comes to them. The tests go to a step with Begin or BeginBefore, act early, and
 * in several cases move on with CompleteNextQuest. Then they check that steps, calls for help, the
 * quest card and the camera follow the real state of the village and not the expected one.
 */
using Dunefall.Content.Items;
using Dunefall.Engine.Input;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Player.Sand;
using Dunefall.Game.Production.Works;
using Dunefall.Game.Quests.Panel;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Upgrades.Panels;
using Dunefall.Game.Villagers.Feelings;
using Dunefall.Game.Villagers.Homes;
using Dunefall.Game.Villagers.Life;
using Xunit;

namespace Dunefall.Story.Tests;

/// <summary>Tests a player who does things before the story asks for them.</summary>
public sealed class OrderTests : InStory
{
    /// <summary>The hero frees Ada first, and she takes one of the last two beds.</summary>
    [Fact]
    public void A_villager_for_whom_no_bed_is_free_counts_as_brought_home_and_moves_into_the_next_house()
    {
        Begin("free_joss");
        Find("North Lattice").Get<BreakableLattice>()!.PushLattice();
        Find("Sand Heights").Get<SandPlaneGameplay>()!.ForceClean();
        Lead(Free("Ada"));
        Lead(Free("Joss"));
        var last = Free("Tilda");
        Lead(last);
        // The step has to end although Tilda has no bed, as Ada and Joss have taken the last two.
        stage.RunUntil(static () => IsOver("joss"), seconds: 10);
        Assert.Equal(ActionType.SettleInVillage, last.Action);
        // The new house brings the missing bed, which lets her change from settling to her
        // routine.
        Panel("House C").DebugBuy();
        stage.RunUntil(() => last.Action == ActionType.Routine, seconds: 60);
    }

    /// <summary>The story lets Mira call when the west has to be dug, and again when the hero reads the price of her
    /// house.</summary>
    [Theory]
    [InlineData("west_sand"), InlineData("house_a")]
    public void A_villager_who_is_already_free_does_not_call_for_help(string step)
    {
        BeginBefore(step);
        var mira = Free("Mira").Get<Emotions>()!;
        bool hasCalled = false;
        // Subscribed before the step begins, and a call is remembered even if it has ended again,
        // so a short one is noticed too.
        mira.OnEmotionChanged += now => hasCalled |= now.Type == EmotionType.Help;
        SceneManager.Find<QuestStepDebug>()!.CompleteNextQuest();
        stage.RunUntil(() => Step == step, seconds: 10);
        Go(Panel("House A").transform.Position);
        stage.Run(5);
        // IsNear proves that the hero really reads the price in the case of house_a, so that
        // Mira's silence there means something.
        Assert.Equal((step == "house_a", false), (Panel("House A").Get<PanelLook>()!.IsNear, hasCalled));
    }

    [Fact]
    public void A_villager_who_is_freed_because_a_developer_skips_the_step_stops_calling()
    {
        Begin("free_mira");
        var mira = Find("Mira").Get<Emotions>()!;
        Go(mira.transform.Position + new Vector3(0, 0, -2));
        // She has to be calling before the step is skipped, or her silence at the end would prove
        // nothing.
        stage.RunUntil(() => mira.Emotion == EmotionType.Help, seconds: 5);
        SceneManager.Find<QuestStepDebug>()!.CompleteNextQuest();
        stage.Run(1);
        Assert.Equal(EmotionType.None, mira.Emotion);
    }

    [Fact]
    public void The_card_says_that_somebody_calls_only_while_somebody_does()
    {
        Begin("west_sand");
        var text = UIManager.GetModule<UIQuestInfo>()!.infoText;
        stage.RunUntil(() => text.text == "Someone’s calling! Dig west", seconds: 10);
        Assert.Equal(EmotionType.Help, Find("Mira").Get<Emotions>()!.Emotion);
        Free("Mira");
        Touches.Script.Steer(-Vector2.UnitX);
        stage.RunUntil(() => text.text == "Make room for Mira’s house", seconds: 5);
    }

    [Fact]
    public void The_camera_shows_the_villager_who_is_still_trapped()
    {
        BeginBefore("free_joss");
        // Only Joss is freed, so Tilda is the one whom the camera has to find.
        Free("Joss");
        Go(Find("Village Entrance").transform.Position);
        SceneManager.Find<QuestStepDebug>()!.CompleteNextQuest();
        stage.RunUntil(static () => CameraHandler.IsAway, seconds: 10);
        var tilda = Find("Tilda").transform.Position;
        stage.RunUntil(() => Vector3.Distance(
            CameraHandler.GetInstance().mainCamera.GetCameraCenterFloorPoint(0), tilda) < 2, seconds: 3);
    }

    [Fact]
    public void The_cook_does_not_ask_for_the_ladle_if_nobody_holds_it()
    {
        BeginBefore("soup");
        Live(15);
        Pile("Kitchen Out").AddResourceAndTween(Item.Soup, default, tweenSpeed: 0.1f);
        SceneManager.Find<QuestStepDebug>()!.CompleteNextQuest();
        stage.RunUntil(static () => Step == "soup", seconds: 10);
        for (int i = 0; i < 75; i++, stage.Run(0.2))
            Assert.DoesNotContain(SceneManager.FindAll<Speech>(),
                static one => one.IsTalking && one.words.text.Contains("ladle"));
    }

    /// <summary>Another price has offered the lanterns for a film.</summary>
    [Fact]
    public void Lanterns_that_the_hero_has_not_made_himself_count_for_the_tower()
    {
        Begin("lanterns");
        stage.Run(3);
        // The lanterns go straight into the bag without any crafting, so the step has to count
        // what he owns.
        Bag.Add(Item.Lantern, 4);
        stage.RunUntil(static () => IsOver("lanterns"), seconds: 2);
    }

    /// <summary>
    /// Needs a villager who already follows the hero, as the wait ends as soon as he doesn't. The
    /// ten seconds afterwards give him time to find his place before the next one is led.
    /// </summary>
    void Lead(VillagerState villager)
    {
        var door = DiNodeExternal.Get<VillageManager>()!.GetReception()!.Position;
        Go(door + new Vector3(0, 0, -1));
        stage.RunUntil(() => villager.Action != ActionType.FollowPlayer, seconds: 60);
        stage.Run(10);
    }
}
