using Dunefall.Content.Items;
using Dunefall.Content.Machines;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Production.Fields;
using Dunefall.Game.Upgrades.Buildings;

namespace Dunefall.Content.Buildings;

/// <summary>The farm cabin, where the farmer stores the corn that she has picked until the hero takes it.</summary>
static class FarmCabinSite
{
    public static void Furnish(Site site, Building cabin)
    {
        var corn = Pile.Out(site.Name, new Vector3(1.5f, 0, -2.9f), new Cell(5, 40, 1));
        corn.cargoResourceType = Item.Corn;
        corn.config = Storage.CabinCorn;
        var store = new FarmCabin { cargo = corn, cornIcon = Sprite.Icon("i_corn") };
        Growth.Add(site, cabin, store.LevelUp).Settings.additionalInfos.Add(store);
        cabin.builtZone.Add(corn.sceneObject);
        cabin.sceneObject.Add(store);
    }
}
