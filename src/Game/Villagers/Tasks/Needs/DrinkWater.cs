using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Core.Figures;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Villagers.Life;
using Dunefall.Game.Villagers.Needs;

namespace Dunefall.Game.Villagers.Tasks.Needs;

/// <summary>Takes water from the basin and drinks it. Paying for it is a task of its own.</summary>
public sealed class DrinkWater(VillagerMind me, EquipmentItem bottleEquip, string drinkWaterAnimKey = "Drink",
    int drinkAmount = 1) : TreeTask
{
    const float SecondsToBegin = 0.05f;

    int frames;

    protected override void Begin()
    {
        frames = 0;
        if (me.collector is not { } basin || !basin.CanServe(drinkAmount))
        {
            Fail();
            return;
        }
        basin.AddWaterCount(-drinkAmount);
        me.Equipment.WearEquipment(bottleEquip, 0);
        me.Animator.CrossFade(drinkWaterAnimKey, SecondsToBegin);
    }

    protected override void Go()
    {
        if (++frames < 3 || me.Animator.IsAnimationPlaying(drinkWaterAnimKey))
            return;
        me.Data.Ensure<ThirstData>().Replenish(drinkAmount);
        Succeed();
    }

    protected override void End(bool wasInterrupted) => me.Equipment.RemoveEquipment(bottleEquip);
}
