/*
 * Lets a chosen seller cook in the kitchen and counts the haptic impulses up to the first finished
 * meal, expecting one for the hero and none for Bram.
 */
using Dunefall.Content.Items;
using Dunefall.Engine.Input;
using Dunefall.Game.Production.Food;
using Xunit;

namespace Dunefall.Content.Tests.Crafting;

public sealed class KitchenTests : InStory
{
    [Theory]
    [InlineData("Hero", 1), InlineData("Bram", 0)]
    public void The_player_feels_when_a_meal_of_the_hero_is_ready(string cook, int impulses)
    {
        Begin("soup");
        Fill("Kitchen In", Item.Corn);
        int felt = 0;
        HapticDevice.Played += _ => felt++;
        SceneManager.Find<Kitchen>()!.SetSeller(cook == "Hero" ? player.Hero : Find(cook));
        // The count is read as soon as the first meal lies in the pile.
        stage.RunUntil(static () => Pile("Kitchen Out").count > 0, seconds: 15);
        Assert.Equal(impulses, felt);
    }
}
