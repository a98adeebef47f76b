using Dunefall.Engine.Running;
using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Motion.StateMachines;

/// <summary>A state machine for a character who does one thing at a time. Its owner builds it with
/// <see cref="FsmExtensions"/>, starts it with <see cref="Entry"/> and calls <see cref="Update"/> every frame. Never
/// call <see cref="SetState"/> from an action's <c>Enter</c>, because the change that is already under way ends later
/// and overrides it.</summary>
public sealed class Fsm<TKey>(IDiNode node) : IFsm where TKey : notnull
{
    readonly OrderedDictionary<TKey, State> states = [];

    /// <summary>Logs each change of state.</summary>
    public bool IsDebug;

    public IDiNode Node => node;
    public bool IsActive { get; private set; }

    /// <summary>The state that the machine is in. After a change to a state that doesn't exist, the former one remains
    /// here.</summary>
    public State? CurrentState { get; private set; }
    public TKey CurrentStateKey => (TKey)CurrentState!.Key;
    public float StateTime => CurrentState!.Time;

    /// <summary>A state that is active beside the current one, whichever that is. It is never entered or
    /// left.</summary>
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

    /// <summary>Changes to another state. If that state doesn't exist, the machine stops.</summary>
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
        Log.Error($"Not found state {key}. The state machine stands still.");
        return false;
    }
}
