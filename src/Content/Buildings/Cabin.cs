using System.Numerics;
using Dunefall.Content.Items;
using Dunefall.Content.Machines;
using Dunefall.Content.Recipes;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Production;
using Dunefall.Game.Production.Fields;
using Dunefall.Game.Upgrades.Buildings;

namespace Dunefall.Content.Buildings;

/// Where the farmer keeps the corn that she has picked, until the hero takes it.
static class Cabin
{
    /// What its store is called.
    public const string Store = "Farm Cabin Out";

    public static void Furnish(Site site, Building cabin)
    {
        var corn = Pile.Out(site.name, new Vector3(1.5f, 0, -2.9f), new Cell(5, 40, 1));
        corn.cargoResourceType = Item.Corn;
        corn.config = ResourceCargoConfig.Of(Store, 60, 120, 200);
        var store = new FarmCabin { cargo = corn, cornIcon = Sprite.Icon("i_corn") };
        Growth.Add(site, cabin, Recipe.FarmCabinStores, store.LevelUp);
        cabin.sceneObject.Add(store, corn.sceneObject);
    }
}
