using System.Linq;
using System.Numerics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Production;

namespace Dunefall.Game.Quests.Hints;

/// Leads the hero who has to fill a pile: first to where he gets what he hasn't got enough of yet, then to the pile.
static class Supply
{
    public static Vector3? FindSource(ResourcesCargo pile, int missing, Vector3 hero) =>
        pile is { playerCanAddResources: true, cargoResourceType: { } item } && Carried(item) < System.Math.Min(missing, pile.GetFreeSlotsCount()) ? FindNearest(item, hero) : null;

    public static int Carried(CommonItem item) => DiNodeExternal.Get<CharacterInventory>()?.Collection.GetAmount(item) ?? 0;

    /// A thing that gives it now, or a pile that holds some.
    static Vector3? FindNearest(CommonItem item, Vector3 hero)
    {
        if (World.actualWorld is not { } world)
            return null;
        var things = world.extractableResources.Where(one => one != null && one.element == item && one is { IsDestructed: false, IsLockExtracion: false, sceneObject.IsActive: true });
        var piles = world.All<ResourcesCargo>().Where(one => one != null && one.cargoResourceType == item && one is { collectableResources: true, count: > 0, sceneObject.IsActive: true });
        return things.Concat<Component>(piles).Nearest(hero)?.transform.Position;
    }
}
