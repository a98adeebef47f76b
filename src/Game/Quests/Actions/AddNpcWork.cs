using Dunefall.Game.Places;

namespace Dunefall.Game.Quests.Actions;

/// There is a new place where villagers can work.
public sealed class AddNpcWork : VillagersAction
{
    public SmartObjectTag workTag;

    protected override bool ConcernsNewcomers => true;

    public override void FireAction()
    {
        foreach (var villager in Villagers)
            villager.AddAvailableWork(workTag);
    }
}
