/*
 * Drops three pieces of wood beside the hero and checks that they reach his bag, the popup and the
 * resource list on the screen.
 */
using System.Linq;
using Dunefall.Content.Items;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Popups;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Inventory.Hud;
using Xunit;

namespace Dunefall.Village.Tests.Hero;

public sealed class GatheringTests : InGame
{
    [Fact]
    public void Resources_near_the_hero_fly_into_his_bag_and_are_counted_on_the_screen()
    {
        var bag = DiNodeExternal.Get<CharacterInventory>()!;
        Assert.True(bag.Collection.GetSlot("Hoover", out EquipmentItemSlot? _));
        Item.Wood.CreatePickUpObject(3)!.transform.Position = bag.transform.Position + new Vector3(0.5f, 0, 0.5f);
        stage.RunUntil(() => bag.Collection.Has(Item.Wood, 3), seconds: 1);
        // The wait above ends as soon as the bag holds the wood, so the screen gets another 0.2
        // seconds before its texts are read.
        stage.Run(0.2);
        Assert.Equal("+3",
            UIManager.GetModule<PopupsController>()!.GetAllInChildren<CountIconPopup>().Single().text.text);
        Assert.Equal("3", SceneManager.Active.Find<UIResourceList>()!.Panels.Single().resourceCount.text);
        Assert.Empty(stage.Problems);
    }
}
