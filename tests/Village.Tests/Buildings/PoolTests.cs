using Dunefall.Content.Items;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Physics;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Player.Sand;
using Xunit;

namespace Dunefall.Content.Tests.Buildings;

public sealed class PoolTests : InGame
{
    string Held => player.Hero.Get<CharacterEquipment>()!.GetSlot(EquipmentItemType.Tool)?.Data.name ?? "";
    string Clip => player.Hero.GetInChildren<Animator>()!.CurrentClip();

    void Go(string place, Vector3 aside)
    {
        player.Hero.Get<Rigidbody>()!.Position = Find(place).transform.Position + aside;
        stage.Run(1);
    }

    [Fact]
    public void A_hero_with_a_drum_swims_in_the_pool_and_holds_his_pickaxe_again_afterwards()
    {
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
}
