using System.Runtime.CompilerServices;

namespace Dunefall.Game.Motion.StateMachines;

/// <summary>Builds a state machine: <c>machine.AddState(Mood.Calm).Action(onEnter: Sit).Transition(Mood.Afraid,
/// SeesScorpion);</c></summary>
public static class FsmExtensions
{
    public static State AddState<TKey>(this Fsm<TKey> machine, TKey key) where TKey : notnull
    {
        var state = new State(key);
        machine.Add(state);
        return state;
    }

    public static State Action(this State state, Action action)
    {
        state.AddAction(action);
        return state;
    }

    public static State Action(this State state, System.Action? onEnter = null, System.Action? onExit = null,
        System.Action? onUpdate = null) =>
        state.Action(new ActionFunc(onEnter, onExit, onUpdate));

    /// <summary>The compiler chooses this overload for a transition without conditions.</summary>
    [OverloadResolutionPriority(1)]
    public static State Transition(this State state, object targetKey, params Condition[] conditions)
    {
        var transition = new State.Transition();
        transition.SetTargetState(targetKey);
        state.AddTransition(transition.Condition(conditions));
        return state;
    }

    /// <summary>Adds a transition. Each condition comes with the answer that it must give.</summary>
    public static State Transition(this State state, object targetKey,
        params (Condition condition, bool equals)[] conditions)
    {
        foreach (var (condition, equals) in conditions)
            condition.SetEquals(equals);
        return state.Transition(targetKey, Array.ConvertAll(conditions, one => one.condition));
    }

    public static State Transition(this State state, object targetKey, Func<bool> decide,
        params Condition[] conditions) =>
        state.Transition(targetKey, [new ConditionFunc(decide), .. conditions]);

    public static State Transition(this State state, object targetKey, params Func<bool>[] decide) =>
        state.Transition(targetKey, Array.ConvertAll(decide, one => (Condition)new ConditionFunc(one)));

    public static State.Transition Condition(this State.Transition transition, params Condition[] conditions)
    {
        transition.AddConditions(conditions);
        return transition;
    }
}
