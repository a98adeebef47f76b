using System.Linq;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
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
    public void A_place_that_gets_another_recipe_can_be_completed_again()
    {
        Start();
        place.AddResource(Rock.Stone, 5);
        place.AddResource(Rock.Gem, 3);
        Assert.True(place.IsCraftComplete);
        var next = new CraftRecipe();
        next.MergeRecipes([new(new(Rock.Gem, 1), new(Rock.Stone, 2)), new(new(Rock.Stone, 3), new(Rock.Gem, 1))]);
        place.SetRecipe(next);
        Assert.Equal((false, "Gem 2, Stone 5"), (place.IsCraftComplete, Needed()));
        place.AddResource(Rock.Gem, 2);
        place.AddResource(Rock.Stone, 1);
        Assert.Equal("Stone 4", Needed());

        place.recipe.Reset(place.recipe);
        place.recipe.UpdateRecipe(1, Rock.Stone, 2);
        Assert.Equal("Stone 1", Needed());
        place.recipe.SetRequiredLenght(2);
        place.recipe.UpdateRecipe(1, Rock.Gem, 1);
        Assert.Equal("Gem 1", Needed());

        int completed = 0;
        place.recipe.onRecipeComplete += () => completed++;
        place.recipe.ResetAndSetRequiredResources(new() { { Rock.Stone, 4 } });
        Assert.Equal("Stone 4", Needed());
        place.AddResource(Rock.Stone, 4);
        Assert.Equal((true, 1), (place.IsCraftComplete, completed));
        place.recipe.UpdateRecipe(0, Rock.Gem, 5);
        place.AddResource(Rock.Gem, 1);
        place.recipe.ResetAndSetRequiredResources(new() { { Rock.Stone, 1 } });
        place.AddResource(Rock.Stone, 1);
        Assert.Equal(3, completed);
    }

    string Needed()
    {
        var needed = new List<CraftRecipe.RequiredResourceInfo>();
        place.GetRequiredResourcesNonAlloc(needed);
        return string.Join(", ", needed.Select(static one => $"{one.resource.name} {one.neededCount}"));
    }

    [Fact]
    public void A_list_of_missing_items_has_a_line_for_each_and_keeps_its_smallest_length()
    {
        var content = new SceneObject("Lines");
        var list = new UiResourcePanel
        {
            minSlotCount = 2, content = content.transform, slotTemplate = new("Line", static () =>
            {
                var line = new UiResourcePanel_Slot { icon = new Image(), label = new Label() };
                return new SceneObject("", transform: new RectTransform())
                {
                    line, new SceneObject("Icon", transform: new RectTransform()) { line.icon },
                    new SceneObject("Count", transform: new RectTransform()) { line.label }
                };
            }),
        };
        stage.Add(new SceneObject("List") { list, content });
        list.ContentUpdate([new(Rock.Stone, 5, 0), new(Rock.Gem, 3, 0), new(Rock.Stone, 1, 0)]);
        Assert.Equal((3, 3), (list.GetSlotsCount(), list.GetSlot(1).count));
        list.ContentUpdate([new(Rock.Gem, 2, 0)]);
        stage.Frames();
        Assert.Equal((2, 2), (list.GetSlotsCount(), content.transform.Children.Length));

        var label = list.GetSlot(0).label;
        list.GetSlot(0).TextBounceColorRed_Play();
        stage.Run(0.5);
        Assert.Equal(new Colour(1, 0, 0), label.colour);
        list.sceneObject.SetActive(false);
        Assert.Equal(("2", Colour.White), (label.text, label.colour));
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
