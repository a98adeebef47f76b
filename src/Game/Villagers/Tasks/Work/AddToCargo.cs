using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Work;

/// <summary>Puts items on a pile, as a payment. They fly one by one, but the villager can already go on. Items for
/// which the pile has no room are lost.</summary>
public sealed class AddToCargo(VillagerMind me, CommonItem item, Func<int> amount) : TreeTask
{
    const float FlightSeconds = 0.5f;
    const float SecondsBetweenItems = 0.1f;

    protected override void Begin()
    {
        if (me.payCargo is not { } pile)
        {
            Fail();
            return;
        }
        pile.AddResourcesAndTween(item, amount(), me.transform.Position, FlightSeconds, SecondsBetweenItems);
        Succeed();
    }
}
