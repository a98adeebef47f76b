using Dunefall.Content.Items;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.Mining;

namespace Dunefall.Content.Buildings;

/// <summary>What grows in a bed: its models from sprout to ripe, what it gives, and the seconds it takes the first time
/// and later.</summary>
sealed record Crop(string[] stages, CommonItem gives, ResourceType kind, float grows, float growsAgain, float radius)
{
    public static readonly Crop
        Corn = new(["corn_1", "corn_2", "corn_3"], Item.Corn, ResourceType.Corn, 60, 45, 0.35f),
        Tomato = new(["tomato_1", "tomato_1", "tomato_3"], Item.Tomato, ResourceType.Junk, 90, 70,
            0.35f)
        { isUnderGlass = true };

    public bool isUnderGlass;
}
