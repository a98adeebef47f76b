using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Core.Collections;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Places;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Finding;

/// <summary>Finds a free spot among the children of an object. It may be one that this villager isn't allowed to
/// use.</summary>
public sealed class FindChildrenFreeSmartObject(VillagerMind me, Transform parent, LayerMask layerMask,
    IReadOnlyList<SmartObjectTag>? actionTags = null)
    : TreeTask
{
    readonly List<SmartActionObject> spots = [];

    public string tag = "";
    public bool shuffleResults;

    protected override void Begin()
    {
        spots.Clear();
        parent.sceneObject.CollectInChildren(spots);
        if (shuffleResults)
            spots.Shuffle(isShared: true);
        foreach (var spot in spots)
            if (spot.CurrentState == SmartActionObject.State.Free && layerMask.Contains(spot.sceneObject.layer)
                && (tag == "" || spot.sceneObject.tag == tag)
                && (actionTags is null || actionTags.IndexOf(spot.SmartObjectTag) >= 0))
            {
                me.smartObject = spot;
                Succeed();
                return;
            }
        Fail();
    }
}
