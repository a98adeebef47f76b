using Dunefall.Content.Items;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Upgrades.Rooms;

namespace Dunefall.Content.Journeys.Station;

/// <summary>Keeps the station dark at first. With each key that the hero finds the next row of lamps goes on, from the
/// camp in the south to the hall in the north.</summary>
sealed class LampsByKey : Component
{
    const int Rows = 3;
    const float RowMetres = 20;
    const float SouthernEdge = -10;

    int lit;

    Door Gate => field ??= SceneManager.Active.FindObject(Doors.Name)!.Get<Door>()!;
    CharacterInventory Bag => field ??= DiNodeExternal.Get<CharacterInventory>()!;

    protected override void OnStart() => StationLamps.PutOut();

    protected override void Update()
    {
        int found = Gate.IsOpen ? Rows : Math.Min(Bag.Collection.GetAmount(Item.Key), Rows);
        for (; lit < found; lit++)
            StationLamps.LightUp(SouthernEdge + lit * RowMetres, SouthernEdge + (lit + 1) * RowMetres);
    }
}
