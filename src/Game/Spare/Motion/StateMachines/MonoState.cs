using Dunefall.Engine.Running;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Motion.StateMachines;
using Action = Dunefall.Game.Motion.StateMachines.Action;

namespace Dunefall.Game.Spare.Motion.StateMachines;

/// <summary>A state of a state machine that consists of objects. The state is current while its object is active, and
/// its own substates are on the objects directly below. Transitions keep at most one of those current at a
/// time.</summary>
public sealed class MonoState : Component
{
    public enum HiearchyType
    {
        /// <summary>The topmost state. It is the only one that starts by itself.</summary>
        Root = 0,
        ParentState = 1,
        State = 2,
    }

    public List<Action> actions = [];

    /// <summary>Transitions to other states below the same parent.</summary>
    public List<Transition> transitions = [];

    /// <summary>Transitions between the states below this one. They are checked whichever of those is
    /// current.</summary>
    public List<Transition> anyStateTransitions = [];

    /// <summary>Transitions to the states below this one. They are checked only once, when this state begins.</summary>
    public List<Transition> entryTransitions = [];

    readonly List<MonoState> childStates = [];
    HiearchyType hierarchyType;

    /// <summary>The state on the parent object.</summary>
    public MonoState? RootState { get; private set; }

    /// <summary>Seconds since the state became current.</summary>
    public float Time { get; private set; }
    public IDiNode Node { get; private set; } = null!;

    public bool HasTransitions => hierarchyType != HiearchyType.Root;
    public bool HasAnyStates => hierarchyType != HiearchyType.State;
    public bool HasEntryTransition => hierarchyType != HiearchyType.State;

    protected override void OnCreate()
    {
        SetupHierarchy();
        transform.FamilyChanged += SetupHierarchy;
        Node = GetInParents<IDiNode>(includeInactive: true)!;
        foreach (var action in actions)
            action.Init(Node);
        if (HasTransitions)
            Init(transitions, Transition.TransitionType.normal);
        if (HasAnyStates)
            Init(anyStateTransitions, Transition.TransitionType.any);
        if (HasEntryTransition)
            Init(entryTransitions, Transition.TransitionType.entry);
    }

    protected override void OnEnable()
    {
        Time = 0;
        foreach (var action in actions)
            action.EnterInternal();
        if (HasEntryTransition)
            Follow(entryTransitions);
    }

    protected override void Update()
    {
        Time += GameTime.deltaTime;
        for (int i = 0; i < actions.Count; i++)
            actions[i].UpdateInternal();
        if (HasTransitions)
            Follow(transitions);
        if (HasAnyStates)
            Follow(anyStateTransitions);
    }

    protected override void OnDisable()
    {
        foreach (var action in actions)
            action.ExitInternal();
        foreach (var child in childStates)
            child.sceneObject.SetActive(false);
    }

    protected override void OnDestroy() => transform.FamilyChanged -= SetupHierarchy;

    public void AddAction(Action? action)
    {
        if (action is not null && !actions.Contains(action))
            actions.Add(action);
    }

    public void AddTransition(Transition? transition)
    {
        if (transition is not null && !transitions.Contains(transition))
            transitions.Add(transition);
    }

    void SetupHierarchy()
    {
        if (sceneObject.Parent is { } above)
            RootState = above.Get<MonoState>();
        hierarchyType = RootState is null ? HiearchyType.Root : transform.Children.Length == 0 ? HiearchyType.State
            : HiearchyType.ParentState;
        childStates.Clear();
        foreach (var child in transform.Children)
            if (child.Get<MonoState>() is { } state)
                childStates.Add(state);
        if (hierarchyType != HiearchyType.Root)
            return;
        foreach (var state in GetAllInChildren<MonoState>(includeInactive: true))
            if (state != this)
                state.sceneObject.SetActive(false);
    }

    void Init(List<Transition> some, Transition.TransitionType type)
    {
        foreach (var transition in some)
            transition.Init(this, type);
    }

    /// <summary>Checks all transitions, even after one of them has changed the state. If several apply, the last one
    /// wins.</summary>
    static void Follow(List<Transition> some)
    {
        for (int i = 0; i < some.Count; i++)
            some[i].UpdateInternal();
    }

    /// <summary>Changes from one substate to another. If <paramref name="from"/> isn't current, the first current
    /// substate ends instead.</summary>
    void Switch(MonoState? from, MonoState to)
    {
        if (!CanBegin(to))
            return;
        if (from is not { sceneObject.ActiveSelf: true })
            from = childStates.Find(static state => state.sceneObject.ActiveSelf);
        from?.sceneObject.SetActive(false);
        to.sceneObject.SetActive(true);
    }

    bool CanBegin(MonoState child) => childStates.Contains(child) && !child.sceneObject.ActiveSelf;

    /// <summary>Leads to another state as soon as all its conditions are met. Without conditions, it does so at
    /// once.</summary>
    public sealed class Transition
    {
        public enum TransitionType
        {
            normal = 0,
            any = 1,
            entry = 2,
        }

        readonly List<Condition> conditions = [];
        MonoState currentState = null!;
        MonoState? targetState;
        TransitionType type;

        public Transition(MonoState? target = null, params Condition[] conditions)
        {
            targetState = target;
            AddConditions(conditions);
        }

        public void AddConditions(Condition[] more) => conditions.AddRange(more);
        public void SetTargetState(MonoState state) => targetState = state;

        public void Init(MonoState state, TransitionType type)
        {
            currentState = state;
            this.type = type;
            foreach (var condition in conditions)
                condition.AwakeInteral(state.Node);
        }

        internal void UpdateInternal()
        {
            if (targetState is not { } target || !Decide())
                return;
            if (type == TransitionType.normal)
                currentState.RootState?.Switch(currentState, target);
            else if (type == TransitionType.any)
                currentState.Switch(null, target);
            else if (currentState.CanBegin(target))
                target.sceneObject.SetActive(true);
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
