/*
 * Drives a running game as a player would: the hero walks to the tool bench, the bag is filled,
 * and the price is paid by a tap or by Enter. The checks then read the bag, the bench's level and
 * what is open on the screen. Time passes only through the stage, so a check comes after a run
 * long enough for its effect. Restart stands for closing and reopening the game in the middle of a
 * payment or a reward.
 */
using System.Linq;
using Dunefall.Content.Items;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Physics;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Player.Pickups;
using Dunefall.Game.Upgrades.Panels;
using Dunefall.Game.Upgrades.Tree;
using Xunit;

namespace Dunefall.Screens.Tests;

public sealed class PayingTests : InGame
{
    static readonly Vector3 site = new(12, 0, -19);

    /// <summary>
    /// The panel is searched for again at each use, so a test can read it after Restart without
    /// keeping an object from before.
    /// </summary>
    static UpgradePanel Panel =>
        Array.Find(World.actualWorld!.UpgradePanels, static panel => panel.UPType == UPEnumType.BenchPickaxe)!;

    static PanelLook Look => Panel.Get<PanelLook>()!;
    static Transform Plate => Look.requiredResourcePanel.transform;
    /// <summary>
    /// A line whose search button is active is one that the bag can't cover yet: true with 12 wood
    /// and no coins, false once 10 coins are added.
    /// </summary>
    static bool OffersToSearch =>
        Panel.GetAllInChildren<UP_ResourceSlot>().Exists(static line => line.searchButton!.IsActive);
    static bool IsOpen => Plate.sceneObject.IsActive && Plate.Scale.X > 0;

    protected override void Start()
    {
        base.Start();
        // The price is still closed at the beginning of the story, so the test enables it.
        Panel.Collider!.Enabled = true;
    }

    void TapToPay()
    {
        var button = Camera.Main!.WorldToScreen(Look.buttonUpgrade.transform.Position);
        Touches.Script.Tap(new Vector2(button.X, button.Y));
        stage.Run(0.3);
    }

    [Fact]
    public void The_tool_bench_is_paid_with_one_tap_and_is_finished_even_if_the_hero_leaves()
    {
        player.WalkTo(Panel.transform.Position + new Vector3(0, 0, -1));
        stage.Run(1);
        Bag.Add(Item.Wood, 12);
        TapToPay();
        Assert.Equal(12, player.Has(Item.Wood));
        Assert.True(OffersToSearch);

        // The camera first shows what is missing.
        stage.RunUntil(static () => !CameraHandler.IsAway);
        stage.Run(0.3);
        Bag.Add(Item.Coin, 10);
        stage.Frames();
        Assert.False(OffersToSearch);
        TapToPay();
        Assert.Equal((2, 0), (player.Has(Item.Wood), player.Has(Item.Coin)));
        // The hero is moved away before the restart, so the bench has to reach level 1 without him
        // standing beside it.
        player.Hero.Get<Rigidbody>()!.Position = new Vector3(0, 0, -25);
        Restart();
        // The price has already left the bag, but the level rises only when the work ends. The
        // next five seconds let it finish after the restart.
        Assert.Equal(0, Panel.CurrentLevel);
        stage.Run(5);
        Assert.Equal(1, Panel.CurrentLevel);
        Assert.Equal((2, 0), (player.Has(Item.Wood), player.Has(Item.Coin)));
        // The hero is far away, so the panel doesn't open.
        stage.Run(1);
        Assert.False(IsOpen);
        Assert.Empty(stage.Problems);
    }

    /// <summary>Metres from the site: on it, beside it and behind it.</summary>
    [Theory]
    [InlineData(0, 0), InlineData(2.3f, 0.3f), InlineData(-1, 1.8f)]
    public void The_price_of_the_tool_bench_opens_on_every_side_of_its_site(float x, float z)
    {
        player.Hero.Get<Rigidbody>()!.Position = site + new Vector3(x, 0, z);
        stage.Run(1);
        Assert.True(IsOpen);
    }

    /// <summary>The coins only fall once the camera has returned to the hero.</summary>
    [Fact]
    public void Closing_the_game_before_the_coins_fall_from_the_tree_puts_them_into_the_bag()
    {
        Grow(2);
        stage.Run(1);
        // Zero in both places shows that the reward is still pending. The restart must then turn
        // it into 20 coins in the bag. Later, level 4 drops 60 on the ground and leaves those 20
        // unchanged.
        Assert.Equal((0, 0), (player.Has(Item.Coin), CoinsOnGround()));
        Restart();
        Assert.Equal(20, player.Has(Item.Coin));
        Grow(4);
        stage.Run(7);
        Assert.Equal((20, 60), (player.Has(Item.Coin), CoinsOnGround()));

        static void Grow(int level) =>
            Find("Tree of Life").Get<TreeOfLife>()!.UpgradePanel.SetLevel(level, isUpgrade: true);
        static int CoinsOnGround() =>
            SceneManager.FindAll<PickUpResource>().Where(static one => one.IsLoot && one.transform.LocalScale.X > 0)
                .Sum(static one => one.resourceAmount);
    }

    [Fact]
    public void The_press_of_Enter_that_closes_a_screen_does_not_pay_a_price()
    {
        Bag.Add(Item.Wood, 10);
        Bag.Add(Item.Coin, 10);
        Press(MenuKey.Confirm);
        player.WalkTo(Panel.transform.Position + new Vector3(0, 0, -1));
        stage.Run(1);
        Press(MenuKey.Pause);
        // This press closes what Pause opened. The wood must still be 10 afterwards, and only the
        // next press may take it.
        Press(MenuKey.Confirm);
        Assert.Null(KeyFocus.Owner);
        Assert.Equal(10, player.Has(Item.Wood));
        Assert.True(Look.buttonUpgrade.GetInChildren<KeyCap>()!.cap.ActiveSelf);
        Press(MenuKey.Confirm);
        Assert.Equal(0, player.Has(Item.Wood));
        // One press too many must not open the window for skipping the time.
        Press(MenuKey.Confirm);
        Assert.Null(KeyFocus.Owner);
    }
}
