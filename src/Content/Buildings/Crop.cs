using Dunefall.Content.Items;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.Mining;

namespace Dunefall.Content.Buildings;

/// <summary>A plant that grows in a bed: its models from sprout to ripe, its model when nobody has picked it in time,
/// the item that it gives, the seconds that it needs to ripen the first time (<paramref name="Grows"/>) and after each
/// harvest, and its radius in metres.</summary>
sealed record Crop(
    string[] Stages, string Spoiled, CommonItem Gives, ResourceType Kind, float Grows, float GrowsAgain, float Radius)
{
    public static readonly Crop
        Corn = new(
            ["corn_1", "corn_2", "corn_3"], "corn_spoiled", Item.Corn, ResourceType.Corn, 60, 45, 0.35f),
        Tomato = new(
            ["tomato_1", "tomato_2", "tomato_3"], "tomato_spoiled", Item.Tomato, ResourceType.Junk, 90, 70, 0.35f)
        { isUnderGlass = true };

    public bool isUnderGlass;
}
