using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Core.Figures;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Villagers.Life;
using Dunefall.Game.Villagers.Needs;

namespace Dunefall.Game.Villagers.Tasks.Needs;

/// <summary>Takes a meal from the kitchen, pays for it and eats it.</summary>
public sealed class EatMeal(VillagerMind me, EquipmentItem mealEquip, string eatMealAnimKey = "Eat",
    int mealAmount = 1) : TreeTask
{
    const float SecondsToBegin = 0.1f;
    /// <summary>Part of the eating animation, from 0 to 1, after which the villager puts the bowl away.</summary>
    const float EndOfBowl = 0.75f;

    int frames;
    bool holds;

    /// <summary>Pays for the meal in the moment in which the villager gets it. Has to end at once.</summary>
    public required TreeTask payment;

    protected override void Begin()
    {
        if (me.kitchen is not { } kitchen || !kitchen.CanServe(mealAmount))
        {
            Fail();
            return;
        }
        frames = 0;
        holds = true;
        me.Equipment.WearEquipment(mealEquip, 0);
        me.Animator.CrossFade(eatMealAnimKey, SecondsToBegin);
        kitchen.RemoveMeal(mealAmount);
        payment.Run();
    }

    protected override void Go()
    {
        if (++frames < 3)
            return;
        if (holds && me.Animator.IsAnimationPlayedUntil(eatMealAnimKey, EndOfBowl))
            PutAway();
        if (me.Animator.IsAnimationPlaying(eatMealAnimKey))
            return;
        me.Data.Ensure<StarveData>().Replenish(mealAmount);
        Succeed();
    }

    protected override void End(bool wasInterrupted) => PutAway();

    void PutAway()
    {
        if (holds)
            me.Equipment.RemoveEquipment(mealEquip);
        holds = false;
    }
}
