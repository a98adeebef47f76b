/*
 * Checks when the village offers lent tools and gold chests, and how these get on with sand,
 * villagers, closed quarters and the marching drum. Each test jumps to a story step, puts the hero
 * or a villager at a chosen spot and steps the stage until the offer has had time to react. Gift
 * times and cooldowns live in services shared by the scene, so tests set them there to start or
 * end a gift at once. Checks that something stays hidden are often followed by a change of one
 * condition which makes it appear, to show that this condition was the cause.
 */
using System.Linq;
using Dunefall.Content.Items;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Physics;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Gifts.GoldChest;
using Dunefall.Game.Gifts.Rewards;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.Riding;
using Dunefall.Game.Player.Sand;
using Dunefall.Game.Player.Zones;
using Dunefall.Game.Quests.Steps;
using Xunit;

namespace Dunefall.Village.Tests.Gifts;

/// <summary>Tests where and when lent tools and gold chests are offered in the village.</summary>
public sealed class GiftPlaceTests : InStory
{
    [Theory]
    [InlineData("west_sand", "Super Hoover", true), InlineData("free_bram", "Super Hoover", false),
        InlineData("field_sand", "Super Hoover", true)]
    [InlineData("free_bram", "Super Pickaxe", true)]
    public void A_lent_tool_is_offered_only_while_there_is_work_for_it(string step, string gift, bool isWanted)
    {
        Begin(step);
        stage.Run(2);
        // The offer is active in each case. Whether it is wanted shows only in the scale of its
        // "Place" child, which stays at 0.1 or less for an unwanted gift.
        Assert.True(Find(gift + " Offer").IsActive);
        Assert.Equal(isWanted, SizeOf(gift) > 0.1f);
    }

    /// <summary>The hero is riding when the monowheel is offered for the first time.</summary>
    [Fact]
    public void Gifts_grow_from_nothing_when_they_first_appear_and_show_no_card_to_a_hero_who_is_far_away()
    {
        Begin("vacuum_2");
        // Time left on the monowheel puts the hero on it, so its own offer has to keep the size 0
        // in all 40 frames.
        DiNodeExternal.Get<GameplayRewardsService>()!.GetSharedData(GameplayRewardType.Monowheel).AbilityTime = 60;
        var monowheel = Find("Monowheel Offer");
        var offers = monowheel.transform.Parent!.sceneObject;
        monowheel.SetActive(true);
        offers.SetActive(true);
        for (int i = 0; i < 40; i++)
        {
            stage.Frames();
            Assert.Empty(offers.GetAllInChildren<UIPanel>());
            Assert.Equal(0, SizeOf("Monowheel"));
            // After one frame the pickaxe may have half its size at most, and after 40 frames it
            // has to be exactly 1. An offer that popped up at full size would fail here.
            if (i == 0)
                Assert.InRange(SizeOf("Super Pickaxe"), 0, 0.5f);
        }
        Assert.Equal(1, SizeOf("Super Pickaxe"));
    }

    /// <summary>
    /// Single throws if an offer has no child named "Place" or more than one, so a renamed child
    /// stops the tests instead of giving a wrong size.
    /// </summary>
    static float SizeOf(string gift) => Find(gift + " Offer").transform.Children.ToArray()
        .Single(static part => part.sceneObject.name == "Place").LocalScale.X;

    /// <summary>The test uses an upright screen with all its counters, where room is scarcest.</summary>
    [Theory]
    [InlineData("Gold Chest Green"), InlineData("Super Pickaxe Offer")]
    public void The_card_of_a_gift_hangs_close_to_the_gift_without_hiding_it_wherever_the_hero_stands(string gift)
    {
        Begin("bath");
        stage.Run(6);
        Screen.Resize(540, 960);
        var place = Find(gift).transform.Position;
        Go(place + new Vector3(0, 0, -4));
        stage.Run(1);
        // One spot in front of the gift, one diagonal to it, and one at each of the other three
        // sides, all about 1.7 m away.
        foreach (var (x, z) in new[] { (0, -1.7f), (1.2f, -1.2f), (1.7f, 0), (0, 1.7f), (-1.7f, 0) })
        {
            Go(place + new Vector3(x, 0, z));
            stage.Run(1.5);
            var card = Ui.AreaOnScreen((RectTransform)Find(gift).GetInChildren<StaysInSight>()!.transform);
            var seen = Camera.Main!.WorldToScreen(place + Vector3.UnitY);
            var thing = new Vector2(seen.X, seen.Y);
            // Clamp finds the point of the card nearest to the gift, so the gap is 0 if the gift's
            // point lies inside the card. On a screen 960 high, 0.09 allows about 86 pixels.
            float gap = Vector2.Distance(thing, Vector2.Clamp(thing, card.Min, card.Max));
            Assert.InRange(gap / Screen.Height, 0, 0.09f);
            // The gap is measured from a point 1 m up, which the card may touch. This lower point
            // stands for the gift itself and has to stay free.
            var front = Camera.Main.WorldToScreen(place + new Vector3(0, 0.4f, 0));
            Assert.False(card.Contains(new Vector2(front.X, front.Y)), $"the card hides the gift from {x}, {z}");
        }
        Screen.Resize(1280, 720);
    }

    /// <summary>In the first case, the nearest chest stands in a closed quarter. In the second one, a dune covers it,
    /// too. Only one chest appears in ten minutes.</summary>
    [Theory]
    [InlineData("water_pump", -15.8f, 5.6f), InlineData("trunks", 3, 13.8f)]
    public void A_gold_chest_out_of_reach_stays_away_and_leaves_its_turn_to_the_next_one(string step, float x, float z)
    {
        Begin(step);
        Go(new Vector3(x, 0, z));
        stage.Run(1);
        // The hero stands near the chest that is out of reach, and no other chest may show up in
        // its place either.
        Assert.Empty(SceneManager.FindAll<GoldChestRV>().FindAll(static one => one.view.ActiveSelf));
        var next = Find("Gold Chest Green");
        Go(next.transform.Position + new Vector3(0, 0, -4));
        // One second is enough only if the first chest did not use up the turn, since the next one
        // would otherwise be ten minutes away.
        stage.Run(1);
        Assert.True(next.Get<GoldChestRV>()!.view.ActiveSelf);
    }

    /// <summary>The chest's place lies in the sand. It would push the hero aside, and hang its card over what he still
    /// has to dig.</summary>
    [Fact]
    public void A_gold_chest_appears_neither_where_the_hero_digs_nor_beside_him()
    {
        Begin("heights_sand");
        var chest = Find("Gold Chest Heights").Get<GoldChestRV>()!;
        var place = chest.transform.Position;
        Go(place + new Vector3(-1, 0, -2));
        // Walking across the place digs it free, and the next walk leaves the hero 4 m beside it,
        // still at work in the sand.
        player.WalkTo(place);
        player.WalkTo(place + new Vector3(-4, 0, 0));
        stage.Run(1);
        // Rules out that sand over the place itself is what hides the chest.
        Assert.Null(SandPlaneGameplay.Over(place));
        Assert.False(chest.view.ActiveSelf);
        Go(place + new Vector3(-1.5f, 0, 0));
        // With the whole plane clean, the hero's nearness of 1.5 m is the only reason left for the
        // chest to stay away.
        Find("Sand Heights").Get<SandPlaneGameplay>()!.ForceClean();
        stage.Run(3);
        Assert.False(chest.view.ActiveSelf);
        player.WalkTo(place + new Vector3(-5, 0, 0));
        stage.RunUntil(() => chest.view.ActiveSelf, seconds: 2);
    }

    [Theory]
    [InlineData(1), InlineData(2)]
    public void No_gold_chest_appears_where_a_villager_stands(int count)
    {
        Begin("house_a2");
        var chest = Find("Gold Chest Green").Get<GoldChestRV>()!;
        var place = chest.transform.Position;
        var nearby = place + new Vector3(0, 0, -4);
        // With a count of 1 the loop is skipped and the very first appearance is tested. With 2,
        // the chest has already appeared and been hidden once, so its return is tested.
        for (int i = 1; i < count; i++)
        {
            Go(nearby);
            stage.RunUntil(() => chest.view.ActiveSelf, seconds: 2);
            chest.Hide();
            stage.RunUntil(() => !chest.view.ActiveSelf, seconds: 5);
            Go(place + new Vector3(0, 0, -20));
        }
        var villager = Find("Mira").transform;
        for (int i = 0; i < 60; i++)
        {
            // Set again before each frame, so that the villager stays on the spot whatever her own
            // movement does.
            villager.Position = place + new Vector3(0.5f, 0, 0);
            // The hero arrives one frame after the villager, so the chest gets no chance to appear
            // before the place is taken.
            if (i == 1)
                player.Hero.Get<Rigidbody>()!.Position = nearby;
            // The chest that the hero has just left would take an earlier turn.
            if (i == 30)
                DiNodeExternal.Get<GoldChestSpawnService>()!.RunCooldown(0);
            stage.Frames();
        }
        Assert.False(chest.view.ActiveSelf);
        // Only the villager moves away here, which shows that she alone kept the chest back.
        villager.Position = place + new Vector3(6, 0, 0);
        stage.RunUntil(() => chest.view.ActiveSelf, seconds: 2);
    }

    [Fact]
    public void A_quarter_opens_when_the_hero_enters_it_before_the_story_does()
    {
        Begin("west_sand");
        var works = Find("Works Zone").Get<ZoneGameplay>()!;
        new EquipmentItemSerialized(Lent.SuperPickaxe, Level: 0).AddSlot(Bag, player.Hero.Get<IDiNode>());
        var trunk = Find("Gate Trunks").GetAllInChildren<ExtractableResource>()[1];
        Go(trunk.transform.Position + new Vector3(1.6f, 0, 0));
        stage.RunUntil(() => trunk.IsDestructed);
        Assert.False(works.IsOpen);
        // From 1.6 m on one side of the trunk to 2 m on the other, so he passes through the gap of
        // this single felled trunk.
        Go(trunk.transform.Position - new Vector3(2, 0, 0));
        stage.Run(0.1);
        Assert.True(works.IsOpen);
        stage.Run(1);
        int grey = CountGrey();
        // The story opens the quarter later in the same way. A second opening must leave the
        // number of greyed meshes as it is.
        works.Open();
        stage.Run(0.1);
        Assert.Equal(grey, CountGrey());

        static int CountGrey() =>
            SceneManager.FindAll<MeshView>().Count(static thing => thing.GetFloat(Renderer.Locked) > 0);
    }

    /// <summary>The hero's own pickaxe is too weak for these trunks.</summary>
    [Fact]
    public void Opening_the_way_early_with_a_lent_pickaxe_does_not_stop_the_story()
    {
        BeginBefore("trunks");
        new EquipmentItemSerialized(Lent.SuperPickaxe, Level: 0).AddSlot(Bag, player.Hero.Get<IDiNode>());
        // All trunks fall before the step that asks for them has begun, so the step finds its work
        // already done.
        foreach (var trunk in Find("Gate Trunks").GetAllInChildren<ExtractableResource>())
        {
            Go(trunk.transform.Position + new Vector3(1.6f, 0, 0));
            stage.RunUntil(() => trunk.IsDestructed);
        }
        SceneManager.Find<QuestStepDebug>()!.CompleteNextQuest();
        stage.RunUntil(static () => IsOver("trunks"), seconds: 60);
        Assert.True(Find("Works Zone").Get<ZoneGameplay>()!.IsOpen);
    }

    /// <summary>The hero comes past the drum with a gift in use, or gets the gift while he marches.</summary>
    [Theory]
    [InlineData("Monowheel", false), InlineData("Super Pickaxe", false), InlineData("Super Hoover", false)]
    [InlineData("Monowheel", true), InlineData("Super Pickaxe", true), InlineData("Super Hoover", true)]
    public void The_marching_drum_waits_until_the_time_of_a_gift_is_over(string gift, bool isMarching)
    {
        Begin("free");
        var hands = player.Hero.Get<CharacterEquipment>()!;
        var drum = Find("Marching Drum").transform.Position;
        // Makes sure that he begins on foot, as time left on the monowheel would keep the drum out
        // of his hands in both cases.
        EndGift("Monowheel");
        Go(isMarching ? drum : new Vector3(0, 0, -14));
        stage.Run(2);
        Assert.Equal(isMarching, Held() == "Marching Drum");
        Find(gift + " Offer").Get<EquipRV>()!.ReceiveReward();
        stage.Run(4);
        Go(drum);
        stage.Run(2);
        bool isRiding = player.Hero.Get<Player_Monowheel>()!.IsRiding;
        // The monowheel leaves his own pickaxe in the tool slot, so (true, "Pickaxe") is expected.
        // A lent tool takes the slot itself, as in (false, "Super Hoover").
        Assert.Equal((gift == "Monowheel", gift == "Monowheel" ? "Pickaxe" : gift), (isRiding, Held()));
        EndGift(gift);
        // He doesn't move again, so the drum has to notice the end of the gift while he is
        // standing there.
        stage.RunUntil(() => Held() == "Marching Drum");

        // Gives null for an empty tool slot, which equals none of the expected names.
        string? Held() => hands.GetSlot(EquipmentItemType.Tool)?.Data.name;

        // Finds the reward type through the offer of that name. The gift itself ends only when the
        // stage runs on.
        static void EndGift(string name) => DiNodeExternal.Get<GameplayRewardsService>()!
            .GetSharedData(Find(name + " Offer").Get<EquipRV>()!.reward.Type).AbilityTime = 0;
    }
}
