using Dunefall.Content.Items;
using Dunefall.Content.Panels;
using Dunefall.Content.Villagers;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Places;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Upgrades.Buildings;
using Dunefall.Game.Upgrades.Panels;
using Dunefall.Game.Upgrades.Recipes;

namespace Dunefall.Content.Buildings;

/// <summary>A workbench that makes one of the hero's tools and improves it. Villagers who know about tools work behind
/// it.</summary>
static class ToolBenchSite
{
    /// <summary>Composes the bench for a tool. The name of the recipe is also the name that players see.</summary>
    public static SceneObject For(Site site, EquipmentItem tool, UPEnumType type, UpgradeRecipe recipe,
        BenchType kind = BenchType.Pickaxe)
    {
        var panel = Panel.Compose(recipe.name, type, site.Size, buttons: ["MAKE", "UPGRADE"], celebrates: true);
        var pay = panel.Get<UpgradePanel>()!;
        pay.Settings.additionalInfos.Add(new Gains(kind == BenchType.Pickaxe
            ? Gains.Better(tool, pay, VariableMagnitude.Damage, Item.Stone, ("upgrade_panel_info_power", "Power"))
            : Gains.Better(tool, pay, VariableMagnitude.Weapon_VG_ResourceCapacity, Item.Sand,
                ("upgrade_panel_info_max", "max:"))));
        var smith = new SceneObject("Smith", at: new Vector3(site.Size.X / 2 + 0.6f, 0, 0), yaw: 270);
        var offer = new ResourceFinder { mineResources = [tool], spot = () => panel.Get<PanelLook>()!.Spot };
        pay.onMaxUpgrade += () => offer.RemoveItem(tool);
        return new SceneObject(recipe.name)
        {
            smith,
            new UpgradeBenchEquipment
            {
                benchType = kind, itemName = recipe.name, recipe = recipe, equipmentItem = tool,
                upgradePanel = pay, npcStayPoint = smith.transform,
                animatedEdges = panel.GetInChildren<AnimatedEdges>(includeInactive: true),
            },
            panel,
            site.MatBefore(pay),
            offer,
            kind == BenchType.Pickaxe
                ? Spots.Stay(SmartObjectTag.WorkbenchPickaxe, "Sharpen", 0, Behind(site), yaw: 180, seconds: 30,
                    holds: Held.Pickaxe)
                : Spots.Stay(SmartObjectTag.WorkbenchVaccumTool, "Repair", 0, Behind(site), yaw: 180, seconds: 30,
                    holds: Held.Wrench),
        };
    }

    static float Behind(Site site) => site.Size.Y / 2 + 0.55f;
}
