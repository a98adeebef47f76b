/*
 * Goes through the registered items and checks that common items and all tiers of tools have
 * matching pictures and models. Each test creates the objects as the game would and hands them to
 * Check, then makes sure that the stage reported no problems.
 */
using System.IO;
using System.Linq;
using Dunefall.Content.Items;
using Dunefall.Engine.Assets;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Inventory.Items;
using Xunit;

namespace Dunefall.Village.Tests.Hero;

public sealed class ItemTests : OnStage
{
    [Fact]
    public void Every_item_has_a_unique_key_a_name_an_icon_and_a_model()
    {
        // Two items with the same name would make the distinct count smaller than the full count.
        Assert.Equal(Item.Root.elements.Count, Item.Root.elements.Select(static item => item.name).Distinct().Count());
        foreach (var item in Item.Root.elements.OfType<CommonItem>())
        {
            item.ValidateDisplayName();
            Check(item.icon, item.CreatePickUpObject(3));
            Check(item.icon, item.CreateViewObject());
        }
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void Every_tier_of_every_tool_has_an_icon_and_a_model()
    {
        foreach (var tool in Item.Root.elements.OfType<EquipmentItem>())
            for (int tier = 0; tier < tool.TiersCount; tier++)
                Check(tool.GetIcon(tier), new EquipmentItemSerialized(tool, tier).CreateView());
        Assert.Empty(stage.Problems);
    }

    static void Check(Sprite? icon, SceneObject? thing)
    {
        Assert.NotNull(icon);
        string model = thing!.GetInChildren<MeshView>()!.model;
        // Icon and model must share one name, which also names the .glb file. An icon paired with
        // another item's model fails here.
        Assert.Equal(icon.Name, model);
        Assert.True(File.Exists(AssetFolder.PathOf($"models/{model}.glb")), model);
    }
}
