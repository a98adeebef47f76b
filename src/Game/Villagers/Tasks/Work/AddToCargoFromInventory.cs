using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Production;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Work;

/// <summary>Moves items from the villager's bag to a pile, one by one, while the pile has room.</summary>
public sealed class AddToCargoFromInventory(VillagerMind me, Func<ResourcesCargo?> cargo, CommonItem item,
    int count = int.MaxValue) : TreeTask
{
    const float FlightSeconds = 0.5f;
    const float SecondsBetweenItems = 0.1f;

    int left;
    Pace items;

    protected override void Begin()
    {
        left = Math.Min(count, me.Inventory.Collection.GetAmount(item));
        if (cargo() is null)
            Fail();
    }

    protected override void Go()
    {
        for (; items.IsDue; items.Pause(SecondsBetweenItems))
        {
            if (left-- <= 0 || cargo() is not { } pile || !pile.HasEmptySlot()
                || !me.Inventory.Collection.Remove(item, 1))
            {
                Succeed();
                return;
            }
            pile.AddResourceAndTween(item, me.transform.Position, FlightSeconds);
        }
    }
}
