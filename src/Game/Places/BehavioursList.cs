using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Timing;

namespace Dunefall.Game.Places;

/// <summary>Runs several behaviours at one spot, one after the other or all at once.</summary>
public sealed class BehavioursList : SmartActionObjectBehaviour
{
    public enum RunType { Sequence, Parallel }

    SceneObject actor = null!;
    IDiNode container = null!;
    SmartActionObjectBehaviour? currentAction;
    int next;
    int completeCount;

    public RunType runType;
    public required SmartActionObjectBehaviour[] list;

    protected override void Enter(SceneObject actor, IDiNode actorContainer)
    {
        this.actor = actor;
        container = actorContainer;
        next = completeCount = 0;
        if (runType == RunType.Sequence)
        {
            TickService.instance.onUpdate += Advance;
            Advance();
            return;
        }
        foreach (var one in list)
        {
            one.OnComplete += CountComplete;
            one.EnterInternal(actor, actorContainer);
        }
        if (list.Length == 0)
            EndAction();
    }

    protected override void Exit(bool interrupt)
    {
        TickService.instance.onUpdate -= Advance;
        foreach (var one in list)
        {
            one.OnComplete -= CountComplete;
            if (runType == RunType.Parallel)
                one.InteruptInternal();
        }
        currentAction?.InteruptInternal();
        currentAction = null;
    }

    void Advance()
    {
        while (currentAction is null || currentAction.IsComplete)
        {
            if (next == list.Length)
            {
                currentAction = null;
                EndAction();
                return;
            }
            currentAction = list[next++];
            currentAction.EnterInternal(actor, container);
        }
    }

    void CountComplete()
    {
        if (++completeCount == list.Length)
            EndAction();
    }
}
