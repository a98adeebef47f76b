using System;
using System.IO;
using System.Numerics;
using Dunefall.Content.Items;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Upgrades.Panels;
using Dunefall.Testing;
using Xunit;

namespace Dunefall.Content.Tests;

public sealed class PayingTests : IDisposable
{
    readonly Stage stage = new();
    readonly string folder = Directory.CreateTempSubdirectory("dunefall").FullName;
    readonly Player player;

    public PayingTests()
    {
        player = new Player(stage);
        Start();
    }

    public void Dispose()
    {
        stage.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    static UpgradePanel Panel => Array.Find(World.actualWorld!.UpgradePanels, static panel => panel.UPType == UPEnumType.BenchPickaxe)!;

    void Start()
    {
        ProcessState.Reset();
        Village.Enter(folder);
        stage.Run(0.5);
        // As if the story had got that far.
        Panel.Collider!.Enabled = true;
    }

    void TapToPay()
    {
        var button = Camera.Main!.WorldToScreen(Panel.buttonUpgrade.transform.Position);
        Touches.Script.Tap(new Vector2(button.X, button.Y));
        stage.Run(0.3);
    }

    [Fact]
    public void The_tool_bench_is_paid_with_a_tap_and_the_hero_may_walk_away()
    {
        var bag = player.Hero.Get<CharacterInventory>()!.Collection;
        player.WalkTo(Panel.transform.Position + new Vector3(0, 0, -1));
        stage.Run(1);
        bag.Add(Item.Wood, 12);
        TapToPay();
        Assert.Equal(12, player.Has(Item.Wood));

        bag.Add(Item.Cap, 10);
        TapToPay();
        TapToPay();
        Assert.Equal((2, 0), (player.Has(Item.Wood), player.Has(Item.Cap)));
        player.WalkTo(Panel.transform.Position + new Vector3(0, 0, -6));
        User.GetData().SaveData();
        Start();
        Assert.Equal(0, Panel.CurrentLevel);
        stage.Run(5);
        Assert.Equal(1, Panel.CurrentLevel);
        Assert.Equal((2, 0), (player.Has(Item.Wood), player.Has(Item.Cap)));
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void Enter_pays_but_not_when_it_only_closes_a_screen()
    {
        void Press(MenuKey key)
        {
            Touches.Script.PressKey(key);
            stage.Run(0.6);
        }
        var bag = player.Hero.Get<CharacterInventory>()!.Collection;
        bag.Add(Item.Wood, 10);
        bag.Add(Item.Cap, 10);
        Press(MenuKey.Confirm);
        player.WalkTo(Panel.transform.Position + new Vector3(0, 0, -1));
        stage.Run(1);
        Press(MenuKey.Pause);
        Press(MenuKey.Confirm);
        Assert.Null(KeyFocus.Owner);
        Assert.Equal(10, player.Has(Item.Wood));
        Press(MenuKey.Confirm);
        Assert.Equal(0, player.Has(Item.Wood));
    }
}
