/*
 * Uses gifts the way a player does, in a small test scene: the hero walks to an offer, presses the
 * button on its card and then rides, digs, mines or collects coins. Take does this walk and press,
 * and most tests begin with it. Shared gives the live time and cooldown of a gift, which tests
 * shorten to reach its end or its next offer without long runs. Saving and then calling Start or
 * Restart checks what a new session finds. Helpers look up the hero's parts at each use, because a
 * start replaces the scene.
 */
using System.Linq;
using Dunefall.Content.Items;
using Dunefall.Content.Playground;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Gifts.GoldChest;
using Dunefall.Game.Gifts.Rewards;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Screens;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Motion.Movement;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.Riding;
using Dunefall.Game.Player.Sand;
using Dunefall.Game.Player.Tools;
using Xunit;

namespace Dunefall.Village.Tests.Gifts;

/// <summary>Tests lent tools, the monowheel and gold chests, used as a player would.</summary>
public sealed class GiftTests() : InGame(FeatureTest.Name, seconds: 1)
{
    /// <summary>
    /// The object is the one the game itself counts down, so writing to AbilityTime or calling
    /// RunCooldown takes effect from the next frames on.
    /// </summary>
    static GameplayRewardsService.GameplayRewardData Shared(GameplayRewardType type) =>
        DiNodeExternal.Get<GameplayRewardsService>()!.GetSharedData(type);

    static bool HasTile(EquipmentItem tool) =>
        SceneManager.FindAll<UIDisplayEquipSlot>().Exists(tile => tile.EquipmentItem == tool);

    CharacterEquipment Equipment => player.Hero.Get<CharacterEquipment>()!;
    Player_Monowheel Wheel => player.Hero.Get<Player_Monowheel>()!;

    /// <summary>Walks to an offer and presses the button on its card.</summary>
    void Take(string offer)
    {
        // The offer has to be on show already. The hero stops 1.6 m from it, has half a second for
        // the card to open, and presses its button. Without an open card there is no button to
        // find, so callers also use this as proof that a gift is available.
        var place = Find(offer);
        player.WalkTo(place.transform.Position + new Vector3(0, 0, 1.6f));
        stage.Run(0.5);
        place.GetInChildren<Button>()!.Click();
        stage.Run(2.5);
        // The card closes, so the player can't pay twice.
        Assert.False(place.GetInChildren<UIPanel>(includeInactive: true)!.sceneObject.IsActive);
    }

    [Fact]
    public void The_monowheel_is_fast_slides_in_turns_and_counts_down_before_it_ends()
    {
        var engine = player.Hero.Get<MovementEngine>()!;
        // Read before the ride, as the base for the factor 1.6 and for the check that the speed
        // returns afterwards.
        float walking = engine.CurrentSpeed;
        Take("Monowheel Offer");
        Assert.True(Wheel.IsRiding);
        Assert.Equal(walking * 1.6f, engine.CurrentSpeed, 0.01f);
        // Brings him up to speed in one direction, so that the steering below is a turn.
        player.WalkTo(new Vector3(9, 0, -16), near: 1);
        var drift = engine.GetModificator<Drift>()!;
        float slide = 0;
        for (int i = 0; i < 60; i++)
        {
            Engine.Input.Touches.Script.Steer(new Vector2(0, -1));
            stage.Frames();
            // The slide changes during the turn and may point to either side, so the largest
            // absolute value is kept.
            slide = MathF.Max(slide, MathF.Abs(drift.Slide));
        }
        Engine.Input.Touches.Script.Steer(Vector2.Zero);
        Assert.InRange(slide, 2, 8);

        Shared(GameplayRewardType.Monowheel).AbilityTime = 3;
        stage.Run(0.2);
        // About 2.8 s are left by now and the digit still reads 3.
        Assert.Equal("3", SceneManager.Active.Find<LastSeconds>()!.digit.text);
        stage.Run(3);
        Assert.False(Wheel.IsRiding);
        Assert.Equal((walking, false), (engine.CurrentSpeed, Bag.HasSlot(Lent.Monowheel)));
        Assert.Null(engine.GetModificator<Drift>());
        Assert.True(Shared(GameplayRewardType.Monowheel).IsCooldown);
        // Replaces the long wait by half a second, so that the second ride can begin in this test.
        Shared(GameplayRewardType.Monowheel).RunCooldown(0.5f);
        stage.Run(1);
        Take("Monowheel Offer");
        Assert.True(Wheel.IsRiding);
        Assert.Empty(stage.Problems);
    }

    /// <summary>Otherwise, on an upright screen, the lists at the edges cover what lies to the north of him.</summary>
    [Theory]
    [InlineData(1), InlineData(-1)]
    public void After_a_ride_the_hero_rests_in_the_middle_of_the_picture(float east)
    {
        Take("Monowheel Offer");
        Engine.Input.Touches.Script.Steer(new Vector2(east, 0));
        stage.Run(0.8);
        Engine.Input.Touches.Script.Steer(Vector2.Zero);
        // The camera gets two seconds to settle after he stops. It may then be no more than 0.1 m
        // off to the side, for rides in both directions.
        stage.Run(2);
        Assert.True(Wheel.IsRiding);
        var camera = CameraHandler.GetInstance().mainCamera.transform;
        Assert.Equal(player.Hero.transform.Position.X, camera.Position.X, tolerance: 0.1f);
    }

    [Fact]
    public void A_lent_thing_does_not_run_out_in_a_scene_which_hides_its_countdown()
    {
        Take("Monowheel Offer");
        Shared(GameplayRewardType.Monowheel).AbilityTime = 2;
        bool isOn = true;
        // The act holds the spotlight for as long as isOn returns true. The lambda reads the local
        // variable, so setting that to false later ends the act.
        Spotlight.Join(new Act(Rank.Scene) { begin = static () => { }, isOn = () => isOn });
        // Longer than the 2 s left, so a countdown that went on unseen would have ended the ride.
        stage.Run(3);
        Assert.True(Wheel.IsRiding);
        isOn = false;
        stage.Run(3);
        Assert.False(Wheel.IsRiding);
    }

    [Fact]
    public void The_hero_parks_his_monowheel_to_strike_a_rock_and_rides_on_afterwards()
    {
        Take("Monowheel Offer");
        var rock = Find("Quarry").GetInChildren<ExtractableResource>()!;
        new EquipmentItemSerialized(Tool.Pickaxe, Level: 4).AddSlot(Bag, player.Hero.Get<IDiNode>());
        player.WalkTo(rock.transform.Position + new Vector3(1.6f, 0, 1.2f));
        // Parking is a state of its own: he isn't riding, but the gift isn't over, and walking
        // away puts him back on the wheel.
        stage.RunUntil(() => Wheel.IsParked, 3);
        Assert.False(Wheel.IsRiding);
        player.WalkTo(new Vector3(0, 0, -15));
        Assert.Equal((true, false), (Wheel.IsRiding, Wheel.IsParked));
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void The_super_pickaxe_breaks_everything_around_the_hero_and_then_returns_his_own_pickaxe()
    {
        // He needs a pickaxe of his own here, or there would be nothing to give back at the end.
        new EquipmentItemSerialized(Tool.Pickaxe, Level: 4).AddSlot(Bag, player.Hero.Get<IDiNode>());
        Take("Super Pickaxe Offer");
        Assert.True(Equipment.HasSlot(Lent.SuperPickaxe));
        Assert.Equal((true, false), (HasTile(Lent.SuperPickaxe), HasTile(Tool.Pickaxe)));
        var rocks = Find("Quarry").GetAllInChildren<ExtractableResource>();
        player.WalkTo(rocks[0].transform.Position + new Vector3(1.1f, 0, -1.6f));
        int blows = 0;
        player.Hero.Get<Game.Core.Registry.BehaviourContainer>()!.GetBehaviour<ExtractionBehaviour>()!.OnBlow += _ =>
            blows++;
        stage.RunUntil(() => rocks.Count(static rock => rock.IsDestructed) >= 3, 6);
        var tool = player.Hero.Get<CharacterEquipmentView>()!.FindSlot(EquipmentItemType.Tool)!.Instance!;
        Assert.True(tool.View!.GetInChildren<TrailRenderer>()!.Enabled);
        // Three rocks or more for at most four blows shows that a blow hits several rocks at once.
        Assert.InRange(blows, 1, 4);
        Shared(GameplayRewardType.SuperPickaxe).AbilityTime = 0.1f;
        stage.Run(1);
        Assert.Equal((false, true), (Bag.HasSlot(Lent.SuperPickaxe), Equipment.HasSlot(Tool.Pickaxe)));
        Assert.Equal((false, true), (HasTile(Lent.SuperPickaxe), HasTile(Tool.Pickaxe)));
        // The damage has to be that of his own pickaxe again, with nothing left over from the lent
        // one.
        Assert.Equal(12,
            player.Hero.Get<GameplayAttributes>()!.Find(Game.Inventory.Attributes.Attribute.ExtractionDamage)!.value);
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void The_super_vacuum_clears_over_four_times_as_much_sand_and_is_never_full()
    {
        new EquipmentItemSerialized(Tool.Pickaxe, Level: 1).AddSlot(Bag, player.Hero.Get<IDiNode>());
        var plane = SceneManager.Active.Find<SandPlaneGameplay>()!;
        var middle = plane.transform.Position + new Vector3(4, 0, 3);
        // Clears one lane: he starts 6 m beside the middle, runs along x for 60 frames, and the
        // gain in progress is returned. Taking the difference keeps earlier lanes out of the
        // result.
        float Dig(float z)
        {
            player.WalkTo(new Vector3(middle.X - 6, 0, z));
            float before = plane.CleaningProgressWithoutThreshold;
            for (int i = 0; i < 60; i++)
            {
                Engine.Input.Touches.Script.Steer(new Vector2(1, 0));
                stage.Frames();
            }
            Engine.Input.Touches.Script.Steer(Vector2.Zero);
            stage.Run(0.5);
            return plane.CleaningProgressWithoutThreshold - before;
        }
        // The two lanes lie 2.6 m apart, so that the second one doesn't run over sand which the
        // first has removed.
        float own = Dig(middle.Z - 2);
        Take("Super Hoover Offer");
        // More sand than he can carry by himself. The lent vacuum has to dig on regardless, and
        // once it is gone, HasFreeSpace has to be false.
        Bag.Add(Item.Sand, 500);
        float lent = Dig(middle.Z + 0.6f);
        Assert.True(lent > 4 * own, $"{own} and {lent}");
        Shared(GameplayRewardType.SuperHoover).AbilityTime = 0.1f;
        stage.Run(1);
        Assert.False(player.Hero.GetInChildren<Player_DiggingSand>()!.HasFreeSpace());
        Assert.True(Equipment.HasSlot(Tool.Pickaxe));
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void The_hero_cannot_walk_through_a_gold_chest_and_its_card_never_covers_him()
    {
        var chest = Find("Gold Chest").transform;
        // The start is 0.1 m off the middle line, so he meets the chest almost head-on.
        player.WalkTo(chest.Position + new Vector3(0.1f, 0, -3));
        Touches.Script.Steer(Vector2.UnitY);
        for (int i = 0; i < 90; i++)
        {
            stage.Frames();
            // Checked in each frame, since the final position alone would not reveal a hero who
            // had slipped through.
            Assert.True(Vector3.Distance(player.Hero.transform.Position, chest.Position) > 0.9f);
        }
        Touches.Script.Steer(Vector2.Zero);
        foreach (var side in (Vector3[])[new(0, 0, -1.1f), new(1.1f, 0, 0.6f), new(0, 0, 1.1f), new(-1.1f, 0, 0.6f),
            new(0.4f, 0, 2.6f)])
        {
            // Puts him straight at each side, as the chest would block the walk from one to the
            // next.
            player.Hero.Get<Rigidbody>()!.Position = chest.Position + side;
            stage.Run(1.5);
            var card = (RectTransform)chest.GetInChildren<StaysInSight>()!.transform;
            Vector3 from = OnScreen(card.Point(new Vector3(card.Rect.Min, 0)));
            Vector3 to = OnScreen(card.Point(new Vector3(card.Rect.Max, 0)));
            var face = OnScreen(player.Hero.transform.Position + new Vector3(0, 1.5f, 0));
            // His face, 1.5 m above the ground, is covered only if it lies between the card's
            // corners in both directions.
            Assert.False(face.X > from.X && face.X < to.X && face.Y > from.Y && face.Y < to.Y,
                $"the card covers the hero at {side}");
        }

        static Vector3 OnScreen(Vector3 point) => Camera.Main!.WorldToScreen(point);
    }

    [Fact]
    public void A_gold_chest_offers_more_as_soon_as_the_pickaxe_gets_better()
    {
        var chest = SceneManager.Active.Find<GoldChestRV>()!;
        new EquipmentItemSerialized(Tool.Pickaxe).AddSlot(Bag, player.Hero.Get<IDiNode>());
        player.Hero.Get<Rigidbody>()!.Position = chest.transform.Position + Vector3.UnitX;
        stage.Run(1);
        // The row is one above the pickaxe's level: row 1 for a new pickaxe, row 2 after one
        // upgrade. Row 0 applies without a pickaxe.
        Assert.Equal($"+{chest.config.LevelsData[1].Count}", chest.countLabel.text);
        Bag.GetSlot(Tool.Pickaxe, out EquipmentItemSlot? slot);
        slot!.UpTierLevel();
        // A single frame is enough, so the label has to follow the upgrade while the hero stands
        // there.
        stage.Frames();
        Assert.Equal($"+{chest.config.LevelsData[2].Count}", chest.countLabel.text);
    }

    [Fact]
    public void A_gold_chest_pays_the_promised_coins_exactly_once()
    {
        var chest = SceneManager.Active.Find<GoldChestRV>()!;
        new EquipmentItemSerialized(Tool.Pickaxe, Level: 1).AddSlot(Bag, player.Hero.Get<IDiNode>());
        Take("Gold Chest");
        // The button has already paid. This second call stands for a repeated press and must not
        // add coins.
        chest.ReceiveReward();
        Assert.Equal($"+{chest.config.LevelsData[2].Count}", chest.countLabel.text);
        // Thirteen points, half a radian apart, make 6 of the 6.28 radians of a circle. At 2.4 m
        // from the chest, this round picks up the scattered coins.
        for (int i = 0; i < 13; i++)
            player.WalkTo(chest.transform.Position + 2.4f * new Vector3(MathF.Sin(i * 0.5f), 0, MathF.Cos(i * 0.5f)));
        stage.Run(1);
        Assert.Equal(chest.config.LevelsData[2].Count, User.GetData().GetMoneys());
        Assert.False(chest.view.ActiveSelf);
        // Neither a direct attempt to spawn it nor a new session may bring the chest back so soon.
        chest.TrySpawn();
        Assert.False(chest.view.ActiveSelf);
        Restart();
        Assert.False(SceneManager.Active.Find<GoldChestRV>()!.view.ActiveSelf);
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void Every_gold_chest_can_be_opened_at_once_however_many_there_were_before()
    {
        // Take is the check here: it fails in the round in which the chest or its card is missing.
        for (int i = 0; i < 6; i++)
        {
            Take("Gold Chest");
            player.WalkTo(new Vector3(0, 0, -16.5f));
            // Two waits stand before the next chest, one in the spawn service and one in the
            // reward's shared data. Both have to be cut short.
            DiNodeExternal.Get<GoldChestSpawnService>()!.RunCooldown(0);
            Shared(GameplayRewardType.GoldChest).RunCooldown(0.1f);
            stage.Run(4);
        }
    }

    [Fact]
    public void The_card_of_a_new_gold_chest_stays_shut_until_the_hero_comes_close()
    {
        Take("Gold Chest");
        player.WalkTo(new Vector3(0, 0, -17));
        DiNodeExternal.Get<GoldChestSpawnService>()!.RunCooldown(0);
        Shared(GameplayRewardType.GoldChest).RunCooldown(0.1f);
        stage.Run(4);
        var chest = SceneManager.Active.Find<GoldChestRV>()!;
        // At 8.8 m the chest is close enough to appear, but its card has to stay shut.
        player.WalkTo(chest.transform.Position + new Vector3(0, 0, -8.8f));
        stage.RunUntil(() => chest.view.ActiveSelf, 1);
        Assert.Empty(chest.GetAllInChildren<UIPanel>());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Coins_still_on_the_ground_around_a_chest_are_paid_exactly_once_after_a_kill(bool isSavedMeanwhile)
    {
        var chest = SceneManager.Active.Find<GoldChestRV>()!;
        const int ownedCoins = 50;
        Bag.Add(Item.Coin, ownedCoins);
        // Puts the 50 coins into the saved game before the chest is opened, so that they can't be
        // mistaken for its reward.
        User.GetData().SaveData();
        int all = ownedCoins + chest.config.LevelsData[0].Count;
        Take("Gold Chest");
        player.WalkTo(chest.transform.Position + new Vector3(0, 0, 2.4f));
        stage.Run(1);
        // Some coins are in the bag and some still on the ground. Without this, the start below
        // would have nothing left to pay.
        Assert.InRange(User.GetData().GetMoneys(), ownedCoins + 1, all - 1);
        // The save holds either the half-collected state or whatever was stored before it. Both
        // have to lead to the same sum.
        if (isSavedMeanwhile)
            Save();
        Start();
        Assert.Equal(all, User.GetData().GetMoneys());
        // A second start would reveal a reward that is paid again each time the game is loaded.
        Restart();
        Assert.Equal(all, User.GetData().GetMoneys());
    }

    [Fact]
    public void The_time_of_a_lent_thing_stands_still_while_a_window_is_open()
    {
        Take("Monowheel Offer");
        var settings = UIManager.GetModule<UISettings>()!;
        settings.Show();
        // The window may need a moment to open, so the time is read only after that.
        stage.Run(0.5);
        float left = Shared(GameplayRewardType.Monowheel).AbilityTime;
        stage.Run(5);
        Assert.Equal(left, Shared(GameplayRewardType.Monowheel).AbilityTime);
        settings.Hide();
        stage.Run(2);
        // The two seconds also include the closing of the window, so between 1 and 2.1 s may have
        // been used.
        Assert.InRange(Shared(GameplayRewardType.Monowheel).AbilityTime, left - 2.1f, left - 1);
    }

    [Fact]
    public void The_time_of_a_lent_thing_runs_on_when_a_touch_releases_the_buttons_selected_by_keys()
    {
        Take("Monowheel Offer");
        CallButtons();
        // The touch has something to release only if the keys have really selected a button.
        Assert.NotNull(KeyFocus.Owner);
        Touches.Script.Press(new Vector2(640, 200));
        // The finger stays down during both runs, so the time has to pass during the touch and not
        // just after it.
        stage.Run(0.5);
        float left = Shared(GameplayRewardType.Monowheel).AbilityTime;
        stage.Run(2);
        Touches.Script.Release();
        Assert.Equal(left - 2, Shared(GameplayRewardType.Monowheel).AbilityTime, 0.1f);
    }

    [Fact]
    public void A_lent_thing_keeps_its_remaining_time_after_the_game_is_killed()
    {
        Take("Monowheel Offer");
        Take("Super Pickaxe Offer");
        // Ends the pickaxe and starts its cooldown, so the save holds one gift in use and one on
        // its way back.
        Shared(GameplayRewardType.SuperPickaxe).AbilityTime = 0;
        stage.Run(0.1);
        User.GetData().SaveData();
        float left = Shared(GameplayRewardType.Monowheel).AbilityTime;
        float until = Shared(GameplayRewardType.SuperPickaxe).Cooldown;
        Start();
        Assert.True(Wheel.IsRiding);
        // A use count of 1 shows that loading resumes the same ride instead of starting a new one.
        Assert.Equal((1, 0), (Shared(GameplayRewardType.Monowheel).UseCount, Bag.GetAmount(Lent.SuperPickaxe)));
        // The start itself takes some game time, which the tolerance of 1.5 s allows for.
        Assert.Equal(left, Shared(GameplayRewardType.Monowheel).AbilityTime, 1.5f);
        Assert.Equal(until, Shared(GameplayRewardType.SuperPickaxe).Cooldown, 1.5f);
        Assert.Empty(stage.Problems);
    }

    /// <summary>
    /// From a wait of 600 s, 100 s away leave 500, and 900 s leave 0 rather than a negative rest.
    /// The third case sets the clock back by 365 days, which must not lengthen the wait.
    /// </summary>
    [Theory]
    [InlineData(100, 500)]
    [InlineData(900, 0)]
    [InlineData(-31_536_000, 600)]
    public void The_waiting_time_for_the_next_gift_passes_while_the_game_is_in_the_background(int secondsAway, int left)
    {
        var shared = Shared(GameplayRewardType.SuperHoover);
        shared.RunCooldown(600);
        Application.SetPaused(true);
        stage.Clock.Skip(TimeSpan.FromSeconds(secondsAway));
        // Focus is lost only after the clock has moved, so the absence has to be counted from the
        // pause. Counted from here it would be 0 s.
        Application.SetFocus(false);
        stage.Frames();
        Application.SetPaused(false);
        Application.SetFocus(true);
        stage.Frames();
        // The frames take a little time as well, so the rest is rounded to whole seconds before it
        // is compared.
        Assert.Equal((left > 0, left), (shared.IsCooldown, (int)MathF.Max(0, MathF.Round(shared.Cooldown))));
    }
}
