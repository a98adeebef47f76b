/*
 * Plays the sieve, which turns sand into coins one for one, against a simulated clock. Two tests
 * carry 20 pieces of sand there in the hero's bag and follow the coins into his bag or onto the
 * output pile; the third fills the input pile directly and watches only the belt and the
 * particles. The stage runs only when a test steps it, so the seconds given are game time and the
 * order of walks and runs decides what is measured.
 */
using Dunefall.Content.Items;
using Dunefall.Engine.Drawing;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Player.Pickups;
using Dunefall.Game.Production;
using Xunit;

namespace Dunefall.Village.Tests.Crafting;

public sealed class SieveTests : InGame
{
    static readonly Vector3 beforeSieve = new(-9.8f, 0, -19.2f);
    static readonly Vector3 awayFromSieve = new(-9, 0, -27);

    /// <summary>
    /// Looked up at each use, so after Start() it reads the pile of the scene which is active then.
    /// </summary>
    static ResourcesCargo Coins => SceneManager.Active.FindObject("Sieve Out")!.Get<ResourcesCargo>()!;

    [Fact]
    public void The_sieve_pays_one_coin_for_each_piece_of_sand()
    {
        Bag.Add(Item.Sand, 20);
        player.WalkTo(awayFromSieve);
        player.WalkTo(beforeSieve);
        var arms = player.Hero.GetInChildren<BehaviourContainer>(
            includeInactive: true)!.GetBehaviour<DropCubesAnimBehaviour>()!;
        stage.RunUntil(() => arms.isDropping, seconds: 1);
        stage.RunUntil(() => player.Has(Item.Sand) == 0, seconds: 4);
        stage.RunUntil(() => player.Has(Item.Coin) == 20, seconds: 13);
        // With all 20 coins in the bag, a coin left here would mean that the sieve paid more than
        // it got.
        Assert.Equal(0, Coins.count);
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void Coins_of_the_sieve_wait_for_a_hero_who_walks_away_and_survive_a_restart()
    {
        Bag.Add(Item.Sand, 20);
        player.WalkTo(awayFromSieve);
        player.WalkTo(beforeSieve);
        stage.Run(4);
        player.WalkTo(awayFromSieve);
        int had = player.Has(Item.Coin);
        // Proves that he left in the middle of the payment: of 20 coins, at least 5 are still owed
        // to him.
        Assert.InRange(had, 1, 15);
        User.GetData().SaveData();

        stage.Clock.Skip(TimeSpan.FromHours(3));
        Start();
        // No sand comes back, so the missing 20 - had coins can come only from the sieve.
        Assert.Equal((0, had), (player.Has(Item.Sand), player.Has(Item.Coin)));
        stage.Run(3);
        Assert.Equal(20 - had, Coins.count);
        player.WalkTo(awayFromSieve);
        player.WalkTo(beforeSieve);
        stage.RunUntil(() => player.Has(Item.Coin) == 20, seconds: 3);
        Assert.Equal(0, Coins.count);
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void The_belt_of_the_sieve_moves_and_spills_sand_only_while_the_sieve_works()
    {
        var sieve = Find("Sieve");
        var belt = sieve.GetInChildren<SandFactoryView>()!.belt;
        var falling = sieve.GetInChildren<ParticleEffect>()!;
        Assert.False(IsMoving() || falling.IsEmitting);
        // Six pieces keep the sieve busy at 0.5 s and are used up about 5 s later.
        Find("Sieve In").Get<ResourcesCargo>()!.GenerateResources(Item.Sand, 6);
        stage.Run(0.5);
        Assert.True(IsMoving() && falling.IsEmitting);
        stage.Run(5);
        Assert.False(IsMoving() || falling.IsEmitting);

        // Each call runs the stage for 0.1 s, so the particles are read after that step.
        bool IsMoving()
        {
            var before = belt.Position;
            stage.Run(0.1);
            return belt.Position != before;
        }
    }
}
