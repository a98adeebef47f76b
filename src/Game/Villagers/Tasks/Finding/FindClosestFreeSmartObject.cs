using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Places;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Finding;

/// <summary>Finds a free spot of certain kinds that the villager may use.</summary>
public sealed class FindClosestFreeSmartObject(VillagerMind me, float findRadius, LayerMask layerMask,
    IReadOnlyList<SmartObjectTag>? actionTags = null)
    : TreeTask
{
    public string tag = "";

    protected override void Begin()
    {
        if (me.Spots.FindSmartActionObject(findRadius, tag, layerMask, actionTags, out me.smartObject, out _))
            Succeed();
        else
            Fail();
    }
}
