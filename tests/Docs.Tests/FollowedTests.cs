using System.Linq;
using Dunefall.Content.Items;
using Dunefall.Content.Recipes;
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Game.Crafting;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Screens;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.Pickups;
using Dunefall.Game.Player.Sand;
using Dunefall.Game.Quests.Moments;
using Dunefall.Game.Villagers.Life;
using Xunit;

namespace Dunefall.Docs.Tests;

/// <summary>Tests what the guides add to the game. They are only compiled in the copy in which the guides were
/// followed.</summary>
public sealed class FollowedTests : InStory
{
    [Fact(DisplayName = "docs/add-a-building.md: the bakery is built when the story asks for it, and its mill turns")]
    public void Bakery()
    {
        Begin("bakery");
        Restart();
        Panel("Bakery").DebugBuy();
        stage.RunUntil(static () => IsOver("bakery"), seconds: 40);
        Fill("Bakery Mill In", Item.Sand);
        stage.RunUntil(static () => Pile("Bakery Mill Out").count > 0);
        Restart();
        Assert.Empty(stage.Problems);
    }

    [Fact(DisplayName = "docs/add-a-craft.md: the craft table makes a gear")]
    public void Gear()
    {
        Start();
        Bag.Add(Item.Iron, 15);
        var table = UIManager.GetModule<UICraftTable>()!;
        table.Find(Array.Find(Craft.All, static one => one.recipe.name.StartsWith("Gear"))!.recipe)!
            .uiCraftSlot.OnCraftClick();
        stage.RunUntil(() => table.recipeSlots[0].CurrentState == UICraftTableRecipeSlot.State.Complete, seconds: 35);
        Assert.Equal(0, player.Has(Item.Iron));
    }

    [Fact(DisplayName = "docs/add-a-goal.md: the step is over when the hero has walked far enough")]
    public void Walk()
    {
        Begin("walk");
        for (int i = 0; i < 12; i++)
        {
            Touches.Script.Steer(i % 2 == 0 ? Vector2.UnitX : -Vector2.UnitX);
            stage.Run(1.5);
        }
        Assert.True(IsOver("walk"));
    }

    [Fact(DisplayName = "docs/add-a-machine.md: the press makes gears")]
    public void Machine()
    {
        Begin("bakery");
        Fill("Press In", Item.Iron);
        stage.RunUntil(static () => Pile("Press Out").count > 0);
    }

    [Fact(DisplayName = "docs/add-a-resource.md: the fallen column gives stones")]
    public void Column()
    {
        Begin("bakery");
        int stones = Stones();
        SceneManager.FindAll<ExtractableResource>().Single(static one => one.sceneObject.name == "Fallen Column(Clone)")
            .Crush();
        stage.Run(1);
        Assert.Equal(stones + 9, Stones());

        static int Stones() =>
            SceneManager.FindAll<PickUpResource>().Count(static one => one.resourceType == Item.Stone);
    }

    [Fact(DisplayName = "docs/add-a-sand-plane.md: the hero can clear the field")]
    public void Sand()
    {
        Begin("bakery");
        var sand = Find("Sand Garden").Get<SandPlane>()!;
        Go(sand.transform.Position);
        player.WalkTo(sand.transform.Position + Vector3.UnitX);
        stage.Run(1);
        Assert.InRange(sand.currentArea, 1, sand.startArea - 1);
    }

    [Fact(DisplayName = "docs/add-a-villager.md: Vera lives in the village once the story has brought her")]
    public void Villager()
    {
        Begin("tree_5");
        stage.RunUntil(static () => Find("Vera").Get<VillagerState>()!.Action == ActionType.Routine, seconds: 60);
        Assert.Empty(stage.Problems);
        var seats = SceneManager.Find<Feast>()!.gathering.places;
        Assert.All(seats.Where(static one => one.Key != "Vera"), one =>
            Assert.True(Vector3.Distance(one.Value.Position, seats["Vera"].Position) > 1, $"She sits on {one.Key}"));
    }

    [Fact(DisplayName = "docs/add-a-window.md: the button in the pause menu opens the window")]
    public void Window()
    {
        Start();
        Press(MenuKey.Pause);
        UIManager.GetModule<UIHome>()!.GetAllInChildren<Button>().Single(static one => one.sceneObject.name == "Thanks")
            .Click();
        stage.Run(1);
        Assert.True(UIManager.GetModule<UIPanel>("Thanks")!.IsShowed);
    }

    [Fact(DisplayName = "docs/add-an-item.md: a shell stays in the bag after a restart")]
    public void Shell()
    {
        Start();
        var shell = (CommonItem)Item.Root.elements.Single(static one => one.name == "Shell");
        Bag.Add(shell, 3);
        Restart();
        Assert.Equal(3, player.Has(shell));
    }

    [Fact(DisplayName = "docs/tune-a-number.md: the table changes the price of House E")]
    public void Price()
    {
        Start();
        var price = Panel("House E").GetRecipeCollection().GetSlots();
        Assert.Equal([("Plank", 30), ("Cap", 90)], price.Select(static one => (one.element.name, one.amount)));
        Assert.Empty(stage.Problems);
    }
}
