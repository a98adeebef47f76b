using System.Linq;
using Dunefall.Engine.Drawing;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Tests.Core.Save;
using Dunefall.Game.Tests.Player;
using Dunefall.Game.Upgrades.Craftables;
using Xunit;

namespace Dunefall.Game.Tests.Upgrades;

public sealed class CraftableTests : OnStage
{
    CraftableObject place = null!;
    PlaceableItem stall = null!;
    SceneObject view = null!;
    int placed;

    void Start()
    {
        placed = 0;
        new SavedGame(folder, () =>
        {
            RootDatabase.GetRoot()!.data.Add(new InventoryRoot { elements = [Rock.Stone, Rock.Gem] });
            place = new CraftableObject { recipe = new CraftRecipe(new(Rock.Stone, 5), new(Rock.Gem, 3)) };
            stall = new PlaceableItem
            {
                craftableObject = place, graphicRoot = (view = new SceneObject("View")).transform
            };
            stall.onItemPlaced += () => placed++;
            return
            [
                new SceneObject("Stall")
                {
                    stall, view, new SceneObject("Needs") { place },
                    new TemplateSaveKeysContainer { keys = { [place] = "stall" } }
                },
            ];
        }).Start();
        stage.Run(0.5);
    }

    [Fact]
    public void A_stall_appears_once_all_items_are_brought_and_keeps_them_in_its_save()
    {
        Start();
        place.AddResource(Rock.Stone, 7);
        Assert.Equal((7 / 8f, 1, false, 0),
            (place.Progress, place.GetRequiredResourcesNonAlloc([]), view.IsActive, placed));
        User.GetData().SaveData();
        Start();
        Assert.Equal((false, 3), (place.IsCraftComplete, place.recipe.remainedResources.Get(Rock.Gem)));
        place.AddResource(Rock.Gem, 3);
        place.AddResource(Rock.Gem, 3);
        stage.Run(0.5);
        Assert.Equal((1, true, false), (placed, view.IsActive, place.sceneObject.ActiveSelf));
        User.GetData().SaveData();
        Start();
        Assert.Equal((true, true, true), (stall.IsPlaced, stall.IsPlacedWithSaves, view.IsActive));
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void A_planned_thing_has_an_outline_that_is_slightly_larger_than_itself()
    {
        var preview = new OutlinePreview { enableOnCreate = true };
        var thing = new MeshView { model = "market_stall" };
        stage.Add(new SceneObject("Plan", yaw: 90) { preview, thing });
        var outline = preview.GetAllInChildren<MeshView>().Single(view => view != thing);
        Assert.InRange(outline.Bounds.Max.Y - thing.Bounds.Max.Y, 0.01f, 0.1f);
        Assert.InRange(outline.Bounds.Size.X - thing.Bounds.Size.X, 0.02f, 0.2f);
        Assert.NotEqual(0, thing.GetFloat(Renderer.Lerp));

        preview.SetOutline(false);
        Assert.Equal((false, 0), (outline.Enabled, thing.GetFloat(Renderer.Lerp)));
    }
}
