using Dunefall.Game.Places;

namespace Dunefall.Game.Quests.Actions;

/// <summary>Opens a new kind of work to the villagers.</summary>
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
