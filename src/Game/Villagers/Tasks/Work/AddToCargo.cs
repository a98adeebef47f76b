using Dunefall.Engine.BehaviourTrees;
using Dunefall.Engine.Running;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Work;

/// <summary>Puts items on a pile one by one, as a payment. Items for which the pile has no room are lost.</summary>
public sealed class AddToCargo(VillagerMind me, CommonItem item, Func<int> amount) : TreeTask
{
    const float FlightSeconds = 0.5f;
    const float SecondsBetweenItems = 0.1f;

    int left;
    float wait;

    protected override void Begin()
    {
        left = amount();
        wait = 0;
        if (me.payCargo is null)
            Fail();
    }

    protected override void Go()
    {
        if ((wait -= GameTime.deltaTime) > 0)
            return;
        if (left-- <= 0)
        {
            Succeed();
            return;
        }
        me.payCargo!.AddResourceAndTween(item, me.transform.Position, FlightSeconds);
        wait = SecondsBetweenItems;
    }
}
