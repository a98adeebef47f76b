using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Villagers.Life;
using Dunefall.Game.Villagers.Needs;

namespace Dunefall.Game.Villagers.Tasks.Needs;

public sealed class IsNeedMeal(VillagerMind me) : Check
{
    readonly StarveData hunger = me.Data.Ensure<StarveData>();

    public override bool IsTrue() => hunger.Enabled && hunger.IsStarve();
}
