/*
 * Tests the village pool from three sides: what the hero holds and which clip he plays in it, how
 * he stands at several distances from its middle, and where a thrown pickup comes to rest. The
 * tests activate "Filled Pool" and let the game run before they measure anything from the position
 * of "Pool". Go moves the hero there, and Held and Clip then read the result from his equipment
 * and his animator.
 */
using Dunefall.Content.Items;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Physics;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.Pickups;
using Dunefall.Game.Player.Sand;
using Xunit;

namespace Dunefall.Village.Tests.Buildings;

public sealed class PoolTests : InGame
{
    /// <summary>
    /// An empty tool slot gives "". That differs from "Nothing", the name of the item which the
    /// hero holds while he swims.
    /// </summary>
    string Held => player.Hero.Get<CharacterEquipment>()!.GetSlot(EquipmentItemType.Tool)?.Data.name ?? "";
    string Clip => player.Hero.GetInChildren<Animator>()!.CurrentClip();

    /// <summary>
    /// Sets the position of the body directly, so the hero doesn't walk there, and then runs one
    /// second so that the new place can take effect before the caller checks it.
    /// </summary>
    void Go(string place, Vector3 aside)
    {
        player.Hero.Get<Rigidbody>()!.Position = Find(place).transform.Position + aside;
        stage.Run(1);
    }

    [Fact]
    public void A_hero_with_a_drum_swims_in_the_pool_and_holds_his_pickaxe_again_afterwards()
    {
        // The pickaxe has to be in the bag first, as the last part of the test expects it back in
        // the hero's hand.
        new EquipmentItemSerialized(Tool.Pickaxe, Level: 1).AddSlot(Bag, player.Hero.Get<IDiNode>());
        foreach (var sand in SceneManager.FindAll<SandPlaneGameplay>())
            sand.ForceClean();
        foreach (string place in (string[])["Marching Drum", "Filled Pool"])
            Find(place).SetActive(true);
        stage.Run(2);
        Go("Marching Drum", default);
        Assert.Equal(("Marching Drum", "drum"), (Held, Clip));
        Go("Pool", default);
        Assert.Equal(("Nothing", "float"), (Held, Clip));
        Go("Pool", new Vector3(0, 0, -4));
        Assert.Equal("Pickaxe", Held);
        stage.RunUntil(static () => Find("Drum Pickup") is not null);
        Assert.Empty(stage.Problems);
    }

    /// <summary>Distances from the pool's middle. Its water has a radius of 2.4 metres.</summary>
    [Theory]
    [InlineData(2.5f, false, false), InlineData(2.1f, true, false), InlineData(1.6f, false, true)]
    public void The_hero_wades_at_the_edge_of_the_pool_and_swims_further_in(float metres, bool wades, bool swims)
    {
        Find("Filled Pool").SetActive(true);
        stage.Run(1);
        Go("Pool", new Vector3(metres, 0, 0));
        var figure = player.Hero.GetInChildren<Animator>()!;
        // Wading lowers the figure inside the hero, while swimming changes the clip. At 1.6 metres
        // the clip is "float" and the figure must not be lowered, so the two states exclude each
        // other.
        Assert.Equal(wades, figure.transform.LocalPosition.Y < -0.1f);
        Assert.Equal(swims, figure.CurrentClip() == "float");
    }

    [Fact]
    public void What_is_thrown_into_the_pool_lands_beside_it()
    {
        Find("Filled Pool").SetActive(true);
        stage.Run(1);
        var middle = Find("Pool").transform.Position;
        var piece = Item.Sand.CreatePickUpObject(1)!;
        piece.Get<PickUpResource>()!.JumpTweenToGround(middle + new Vector3(0, 0, 1), new ResourceJumpSettings());
        stage.Run(2);
        // The throw aims 1 metre from the middle, well inside the water. More than 2.8 metres
        // means that the piece was led past the edge at 2.4.
        Assert.True(Vector3.Distance(piece.transform.Position, middle) > 2.8f);
    }
}
