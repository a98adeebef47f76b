using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Villagers.Homes;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Village;

/// <summary>Finds the way into a random house that villagers can walk into.</summary>
public sealed class FindDormInsideEnter(VillagerMind me) : TreeTask
{
    protected override void Begin()
    {
        if (DiNodeExternal.Get<VillageManager>()?.GetAnyDormWithEnter() is not { } dorm)
        {
            Fail();
            return;
        }
        me.path = dorm.InsidePath;
        Succeed();
    }
}
