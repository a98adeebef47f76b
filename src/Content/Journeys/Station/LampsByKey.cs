using System;
using Dunefall.Content.Items;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Upgrades.Rooms;

namespace Dunefall.Content.Journeys.Station;

/// <summary>The station lies in the dark. With each key that the hero finds the next row of lamps goes on, from the
/// camp to the hall.</summary>
sealed class LampsByKey : Component
{
    const int Rows = 3;
    const float Depth = 20;
    const float South = -10;

    Door gate = null!;
    CharacterInventory bag = null!;
    int lit;

    protected override void OnStart()
    {
        (gate, bag) =
            (SceneManager.Active.FindObject(Doors.Name)!.Get<Door>()!, DiNodeExternal.Get<CharacterInventory>()!);
        StationLamps.PutOut();
    }

    protected override void Update()
    {
        int found = gate.IsOpen ? Rows : Math.Min(bag.Collection.GetAmount(Item.Key), Rows);
        for (; lit < found; lit++)
            StationLamps.LightUp(South + lit * Depth, South + (lit + 1) * Depth);
    }
}
