using Dunefall.Content.Panels;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Upgrades.Buildings;
using Dunefall.Game.Upgrades.Panels;
using Dunefall.Game.Upgrades.Recipes;

namespace Dunefall.Content.Buildings;

/// Where a tool is made and made better.
static class Bench
{
    /// The recipe is also what players call the tool.
    public static SceneObject For(Site site, EquipmentItem tool, UPEnumType type, UpgradeRecipe recipe, BenchType kind = BenchType.Pickaxe)
    {
        var panel = Panel.Compose(recipe.name, type, site.size, button: "MAKE", celebrates: true);
        return new SceneObject(recipe.name)
        {
            new UpgradeBenchEquipment
            {
                benchType = kind, itemName = recipe.name, recipe = recipe, equipmentItem = tool,
                upgradePanel = panel.Get<UpgradePanel>()!, animatedEdges = panel.GetInChildren<AnimatedEdges>(includeInactive: true),
            },
            panel,
            new ResourceFinder { mineResources = [tool] },
        };
    }
}
