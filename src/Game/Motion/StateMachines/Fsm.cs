using System.Collections.Generic;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Motion.StateMachines;

/// <summary>A character who does one thing at a time and changes over when something is so. Its owner composes it with
/// <see cref="FsmExtensions"/>, begins it with <see cref="Entry"/> and calls <see cref="Update"/> every frame.
/// Never call <see cref="SetState"/> from an action's <c>Enter</c>: the outer change ends last and wins.</summary>
public sealed class Fsm<TKey>(IDiNode node) : IFsm where TKey : notnull
{
    readonly OrderedDictionary<TKey, State> states = [];

    /// <summary>Logs each change of state.</summary>
    public bool IsDebug;

    public IDiNode Node => node;
    public bool IsActive { get; private set; }

    /// <summary>After a change to a state that doesn't exist it is still the last one.</summary>
    public State? CurrentState { get; private set; }
    public TKey CurrentStateKey => (TKey)CurrentState!.Key;
    public float StateTime => CurrentState!.Time;

    /// <summary>Runs beside whichever state is current. It is never entered or left.</summary>
    public State AnyState { get; } = new("Any State");

    public Fsm<TKey> Add(State state)
    {
        states.Add((TKey)state.Key, state);
        return this;
    }

    public State GetState(TKey key) => states[key];

    public void Entry(TKey key)
    {
        if (IsActive || !HasState(key))
            return;
        AnyState.InitInternal(this);
        for (int i = 0; i < states.Count; i++)
            states.GetAt(i).Value.InitInternal(this);
        CurrentState = states[key];
        IsActive = true;
        CurrentState.EnterInternal();
        if (IsDebug)
            Log.Message($"Fsm entry: {key}");
    }

    public void Update()
    {
        if (!IsActive)
            return;
        CurrentState!.UpdateInternal();
        AnyState.UpdateInternal();
    }

    /// <summary>A state that doesn't exist ends the machine.</summary>
    public void SetState(TKey key)
    {
        if (!IsActive || EqualityComparer<TKey>.Default.Equals(key, CurrentStateKey))
            return;
        if (!HasState(key))
        {
            CurrentState!.ExitInternal();
            IsActive = false;
            return;
        }
        if (IsDebug)
            Log.Message($"Fsm enter state: {key}");
        var next = states[key];
        CurrentState!.ExitInternal();
        next.EnterInternal();
        CurrentState = next;
    }

    public void Exit()
    {
        if (!IsActive)
            return;
        CurrentState!.ExitInternal();
        CurrentState = null;
        IsActive = false;
    }

    void IFsm.SetState(object key) => SetState((TKey)key);

    bool HasState(TKey key)
    {
        if (states.ContainsKey(key))
            return true;
        Log.Error($"Not found state {key}");
        return false;
    }
}
