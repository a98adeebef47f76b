using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Core.Figures;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Villagers.Life;
using Dunefall.Game.Villagers.Needs;

namespace Dunefall.Game.Villagers.Tasks.Needs;

/// <summary>Takes water from the basin, pays for it and drinks it.</summary>
public sealed class DrinkWater(VillagerMind me, EquipmentItem bottleEquip, string drinkWaterAnimKey = "Drink",
    int drinkAmount = 1) : TreeTask
{
    const float SecondsToBegin = 0.05f;

    int frames;

    /// <summary>Pays for the water in the moment in which the villager gets it. Has to end at once.</summary>
    public required TreeTask payment;

    protected override void Begin()
    {
        frames = 0;
        if (me.collector is not { } basin || !basin.CanServe(drinkAmount))
        {
            Fail();
            return;
        }
        basin.AddWaterCount(-drinkAmount);
        payment.Run();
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
