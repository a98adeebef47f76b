using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Dunefall.Content.Items;
using Dunefall.Content.Recipes;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Crafting;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Player.View;
using Xunit;

namespace Dunefall.Content.Tests;

/// <summary>Where the player is led who asks for something.</summary>
public sealed class SearchTests : InStory
{
    /// <summary>What the camera flies to, one after the other, before it comes back to him.</summary>
    string[] Shown(CommonItem item)
    {
        var seen = new List<string>();
        stage.RunUntil(static () => !CameraStaticService.IsBusy, seconds: 10);
        Assert.True(player.Hero.Get<Player_FindResources>()!.FindAndFocusResource(item));
        while (CameraStaticService.IsRunning)
        {
            string place = CameraHandler.GetInstance().mainCameraFollower.target!.sceneObject.name;
            if (seen.LastOrDefault() != place)
                seen.Add(place);
            stage.Frames();
        }
        return [.. seen.Take(seen.Count - 1)];
    }

    [Fact]
    public void What_lies_ready_is_found_before_places_where_it_is_made()
    {
        Begin("tree_4");
        Pile("Farm Cabin Out").RemoveAllResources();
        Assert.Equal(["Crop"], Shown(Item.Corn));
        Pile("Farm Cabin Out").GenerateResources(Item.Corn, 20);
        Assert.Equal(["Farm Cabin Out"], Shown(Item.Corn));
        Pile("House C Coins").GenerateResources(Item.Cap, 20);
        Assert.Equal(["House C Coins"], Shown(Item.Cap));
    }

    [Fact]
    public void Finished_planks_are_found_at_the_craft_table()
    {
        Begin("tree_4");
        Bag.Add(Item.Wood, 10);
        UIManager.GetModule<UICraftTable>()!.Find(Craft.Plank.recipe)!.uiCraftSlot.OnCraftClick();
        stage.Run(6);
        Assert.Equal(["Craft Table"], Shown(Item.Plank));
    }

    [Theory]
    [InlineData("House A Coins"), InlineData("House C Coins")]
    public void The_nearest_pile_is_shown_even_when_more_lies_on_another(string near)
    {
        Begin("tree_4");
        foreach (string pile in (string[])["House A Coins", "House C Coins"])
            Pile(pile).GenerateResources(Item.Cap, pile == near ? 20 : 21);
        Go(Pile(near).transform.Position + new Vector3(0, 0, -5));
        Assert.Equal([near], Shown(Item.Cap));
    }

    /// <summary>Whoever carries that already has only to go there.</summary>
    [Fact]
    public void From_a_machine_with_nothing_in_it_he_is_led_on_to_what_it_lacks()
    {
        Begin("tree_3");
        Assert.Equal(["Glassworks", "Dune Heap(Clone)"], Shown(Item.Glass));
        Bag.Add(Item.Sand, 5);
        Assert.Equal(["Glassworks"], Shown(Item.Glass));
    }
}
