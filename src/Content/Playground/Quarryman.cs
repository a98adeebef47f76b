using Dunefall.Content.Items;
using Dunefall.Content.Machines;
using Dunefall.Content.People;
using Dunefall.Content.Villagers;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Drawing;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Production.Trade;

namespace Dunefall.Content.Playground;

/// <summary>A man who breaks new stones as soon as the hero has taken all stones from his pile.</summary>
static class Quarryman
{
    public static SceneObject Compose(float x, float z)
    {
        var stones = Pile.Out("Quarryman", new Vector3(1.6f, 0, 0), new Cell(2, 5, 1));
        var coins = Pile.Coins("Quarryman", new Vector3(-1.6f, 0, 0), new Cell(1, 1, 1));
        stones.cargoResourceType = Item.Stone;
        SceneObject place = new("Place");
        SceneObject front = new("Front", at: new Vector3(0, 0, -3));
        var pickaxe = new SceneObject("Pickaxe")
        {
            new BoneFollower { bone = "tool_r" }, new MeshView { model = "pickaxe_1", isStatic = false }
        };
        var load = Pile.OnBack();
        var man = Walker.Create("Quarryman", Manner.Joss, new Vector3(x, 0, z), speed: 2.4f,
            new SellerView { defaultTool = pickaxe }, pickaxe, load.sceneObject);
        var seller = new Seller
        {
            sellPoint = place.transform, lookPoint = front.transform, backpackCargo = load,
        };
        man.Add(seller);
        var shop = new ShopBase
        {
            seller = seller, inputCargos = [stones], outputCargo = coins,
            shopQueue = new CustomersShopQueue { shopQueuePoints = [front.transform] },
        };
        return new SceneObject("Quarryman and Stones")
        {
            man,
            new SceneObject("Stones", at: new Vector3(x, 0, z))
            {
                shop,
                place,
                front,
                stones.sceneObject,
                coins.sceneObject,
                new TemplateSaveKeysContainer { keys = { [shop] = "Quarryman" } },
            },
        };
    }
}
