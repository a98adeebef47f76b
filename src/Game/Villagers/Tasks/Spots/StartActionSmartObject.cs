using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Places;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Spots;

/// <summary>Starts the action at the spot that the villager has claimed.</summary>
public sealed class StartActionSmartObject(VillagerMind me) : TreeTask
{
    public SmartActionObjectBehaviourConfig? customBehaviour;
    public bool waitToEndAction;

    public override bool IsPatient => me.smartObject is { IsRunning: true, canBeInteruptedSoft: false };

    protected override void Begin()
    {
        if (me.smartObject is not { IsDestroyed: false } spot
            || !me.Spots.StartAction(spot, customBehaviour?.Behaviour))
            Fail();
        else if (!waitToEndAction || spot.IsComplete)
            Succeed();
    }

    protected override void Go()
    {
        if (me.smartObject is not { IsDestroyed: false } spot)
            Fail();
        else if (spot.IsComplete)
            Succeed();
        else if (spot.Actor != me.sceneObject)
            Fail();
    }

    protected override void End(bool wasInterrupted)
    {
        if (wasInterrupted)
            me.Spots.UnclaimCurrentObject();
    }
}
