using Dunefall.Content.Panels;
using Dunefall.Content.Recipes;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Production.Works;
using Dunefall.Game.Upgrades.Buildings;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Content.Buildings;

/// The bike workshop, where monowheels are made.
static class Shed
{
    public static void Equip(Site site, Building shed)
    {
        var panel = Panel.Compose(Recipe.BikeWorkshopWheels.name, site.panel, site.size, site.name, firstLevel: 1);
        var workshop = new BikeWorkshop { key = site.name, recipe = Recipe.BikeWorkshopWheels, upgradePanel = panel.Get<UpgradePanel>()!, upgradeItem = shed.upgradeItem, building = shed };
        shed.interactZone.Add(panel);
        shed.sceneObject.Add(workshop, new TemplateSaveKeysContainer { keys = { [workshop] = Recipe.BikeWorkshopWheels.name } });
    }
}
