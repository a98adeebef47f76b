using Dunefall.Engine.Running;

namespace Dunefall.Game.Motion.StateMachines;

/// <summary>One state of a state machine: what the character does in it, and the transitions to other states.</summary>
public sealed class State(object key)
{
    readonly List<Action> actions = [];
    readonly List<Transition> transitions = [];

    public object Key => key;

    /// <summary>Seconds since the state was entered.</summary>
    public float Time { get; private set; }
    public IFsm RootFsm { get; private set; } = null!;

    internal void AddAction(Action action)
    {
        if (!actions.Contains(action))
            actions.Add(action);
    }

    internal void AddTransition(Transition transition)
    {
        if (!transitions.Contains(transition))
            transitions.Add(transition);
    }

    internal void InitInternal(IFsm machine)
    {
        RootFsm = machine;
        foreach (var action in actions)
            action.Init(machine.Node);
        foreach (var transition in transitions)
            transition.Init(this);
    }

    internal void EnterInternal()
    {
        Time = 0;
        foreach (var action in actions)
            action.EnterInternal();
    }

    /// <summary>Checks all transitions, even after one of them has changed the state. If several apply, the last one
    /// wins.</summary>
    internal void UpdateInternal()
    {
        Time += GameTime.deltaTime;
        for (int i = 0; i < actions.Count; i++)
            actions[i].UpdateInternal();
        for (int i = 0; i < transitions.Count; i++)
            transitions[i].UpdateInternal();
    }

    internal void ExitInternal()
    {
        foreach (var action in actions)
            action.ExitInternal();
    }

    /// <summary>Leads to another state as soon as all its conditions are met. Without conditions, it does so at
    /// once.</summary>
    public sealed class Transition
    {
        readonly List<Condition> conditions = [];
        State currentState = null!;
        object? targetKey;

        public void SetTargetState(object targetKey) => this.targetKey = targetKey;

        internal void AddConditions(Condition[] more) => conditions.AddRange(more);

        internal void Init(State owner)
        {
            currentState = owner;
            foreach (var condition in conditions)
                condition.AwakeInteral(owner.RootFsm.Node);
        }

        internal void UpdateInternal()
        {
            if (Decide() && targetKey is not null)
                currentState.RootFsm.SetState(targetKey);
        }

        bool Decide()
        {
            foreach (var condition in conditions)
                if (!condition.DecideInternal())
                    return false;
            return true;
        }
    }
}
