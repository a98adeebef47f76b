using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Hud;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Production;

namespace Dunefall.Game.Quests.Hints;

/// <summary>Helps the hero with steps that ask him to bring things to a pile.</summary>
static class Supply
{
    /// <summary>Adds the places where the hero gets what he still has to bring to a pile, and the pile if he carries
    /// something for it or can get no more.</summary>
    public static void FindPlaces(ResourcesCargo pile, int missing, List<Place> found)
    {
        int before = found.Count;
        int carried = 0;
        float extra = 0;
        if (pile is { playerCanAddResources: true, cargoResourceType: { } item }
            && Math.Min(missing, pile.GetFreeSlotsCount()) - (carried = Carried(item)) is > 0 and var count)
        {
            Sources.Find(item, found, count);
            extra = LineDistances.GoingOn;
        }
        if (carried > 0 || found.Count == before)
            found.Add(pile.Spot with { Extra = extra });
    }

    public static int Carried(CommonItem item) =>
        DiNodeExternal.Get<CharacterInventory>()?.Collection.GetAmount(item) ?? 0;

    /// <summary>Keeps an item in the list on the screen while a step asks for it, even if the hero has none.</summary>
    public static void KeepInSight(CommonItem? item)
    {
        if (DiNodeExternal.TryGet(out UIResourceListSorting? list))
            list.Wanted = item;
    }
}
