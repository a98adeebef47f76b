using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Timing;

namespace Dunefall.Game.Places;

/// <summary>A spot that one person at a time can use, such as a stove, a bench or a pump. It knows who may use it and
/// which action happens there.</summary>
public sealed class SmartActionObject : Component
{
    public enum State { Free, Claimed }

    SmartActionObjectBehaviour? action;
    NavigationAgent? legs;
    (bool moves, bool turns) before;

    public SmartObjectTag tag;
    public List<SmartActionActorTag> availableForActors = [];

    /// <summary>Radius in metres of the area in which characters find the spot.</summary>
    public float radius = 0.5f;

    /// <summary>Allows the action to be interrupted when the player steers the hero away, or when a villager has
    /// something more urgent to do.</summary>
    public bool canBeInteruptedSoft = true;

    /// <summary>Moves the user exactly onto the spot and turns him its way before the action starts.</summary>
    public bool alignActor;

    /// <summary>Seconds that it takes to move the user onto the spot.</summary>
    public float alignDuration = 0.25f;

    /// <summary>Returns false if the hero would only stand here with nothing to do, so that he isn't let in. Villagers
    /// aren't asked, because they choose their work themselves.</summary>
    public Func<bool>? heroHasWork;

    /// <summary>Allows the hero to use the spot while he walks.</summary>
    public bool canBeInteractedInMovement;
    public SmartActionObjectBehaviour? actionBehaviour;

    public event Action? OnStartAction;
    public event Action? OnInterupt;
    public event Action? OnComplete;

    public SmartObjectTag SmartObjectTag => tag;
    public IReadOnlyList<SmartActionActorTag> AvailableForActors => availableForActors;
    public bool CanBeInteractedInActorMovement => canBeInteractedInMovement;
    public SceneObject? Actor { get; private set; }
    public State CurrentState { get; private set; }
    public bool IsRunning { get; private set; }
    public bool IsComplete { get; private set; }
    public bool IsActionAvailable => (action ?? actionBehaviour)?.IsAvailable() ?? false;

    protected override void OnCreate() => sceneObject.Add(new SphereCollider { radius = radius, isTrigger = true });

    protected override void OnDisable()
    {
        InteruptAction(force: true);
        // Somebody may still be on his way here.
        Clear();
    }

    public bool IsActorFilterPassed(SmartActionActorTag actorTag) => availableForActors.Contains(actorTag)
        && (actorTag != SmartActionActorTag.Player || heroHasWork?.Invoke() != false);

    public bool IsFiltersPassed(SmartActionActorTag actorTag, IReadOnlyList<SmartObjectTag>? tags) =>
        IsActorFilterPassed(actorTag) && (tags is null || Lists(tags, tag));

    public bool IsAvailableAndFiltersPassed(SmartActionActorTag actorTag, IReadOnlyList<SmartObjectTag>? tags = null) =>
        IsActiveAndEnabled && CurrentState == State.Free && IsFiltersPassed(actorTag, tags);

    public void AddAvailableActor(SmartActionActorTag actorTag)
    {
        if (!availableForActors.Contains(actorTag))
            availableForActors.Add(actorTag);
    }

    public void RemoveAvailableActor(SmartActionActorTag actorTag) => availableForActors.Remove(actorTag);

    public bool ClaimObject(SceneObject actor, SmartActionActorTag actorTag)
    {
        if (!IsAvailableAndFiltersPassed(actorTag))
            return false;
        Actor = actor;
        CurrentState = State.Claimed;
        return true;
    }

    public bool UnclaimObject(SceneObject actor)
    {
        if (CurrentState != State.Claimed || Actor != actor)
            return false;
        Actor = null;
        CurrentState = State.Free;
        return true;
    }

    /// <summary>Starts the action. Returns false if somebody else has claimed the spot, or if there is nothing to do
    /// here now.</summary>
    public bool StartAction(SceneObject actor, SmartActionActorTag actorTag, IDiNode hostContainer,
        SmartActionObjectBehaviour? customAction = null)
    {
        if (Actor != actor || !IsActorFilterPassed(actorTag))
            return false;
        action = customAction ?? actionBehaviour;
        if (action is null || !IsActionAvailable)
            return false;
        IsComplete = false;
        IsRunning = true;
        Hold(actor);
        if (alignActor)
        {
            actor.transform.TweenMove(transform.Position, alignDuration).SetEase(Ease.Linear);
            actor.transform.TweenRotate(transform.EulerAngles, alignDuration).SetEase(Ease.Linear);
            this.DelayCall(alignDuration, () => Begin(actor, hostContainer));
        }
        else
            Begin(actor, hostContainer);
        if (IsRunning)
            return true;
        Log.Warning($"{sceneObject.name} interrupted the start of its action", this);
        return false;
    }

    /// <summary>Interrupts the action. Returns false if there is none, or if it may only be interrupted with
    /// <paramref name="force"/>.</summary>
    public bool InteruptAction(bool force)
    {
        if (!IsRunning || !force && !canBeInteruptedSoft)
            return false;
        action?.InteruptInternal();
        Clear();
        OnInterupt?.Invoke();
        return true;
    }

    public void Clear()
    {
        if (Actor is not null && IsRunning)
            Tweening.KillOf(Actor.transform);
        IsRunning = false;
        LetGo();
        StopAllRoutines();
        if (action is not null)
        {
            action.OnComplete -= SetComplete;
            action.OnInterupt -= Clear;
        }
        action = null;
        Actor = null;
        CurrentState = State.Free;
    }

    public void SetComplete()
    {
        IsComplete = true;
        Clear();
        OnComplete?.Invoke();
    }

    void Begin(SceneObject actor, IDiNode hostContainer)
    {
        action!.OnComplete += SetComplete;
        action.OnInterupt += Clear;
        action.EnterInternal(actor, hostContainer);
        OnStartAction?.Invoke();
    }

    /// <summary>Stops the user's navigation, so that nobody can push him off the spot and he doesn't walk
    /// away.</summary>
    void Hold(SceneObject actor)
    {
        LetGo();
        legs = actor.Get<NavigationAgent>();
        if (legs is null)
            return;
        before = (legs.updatePosition, legs.updateRotation);
        legs.updatePosition = legs.updateRotation = false;
    }

    void LetGo()
    {
        if (legs is not null)
            (legs.updatePosition, legs.updateRotation) = before;
        legs = null;
    }

    static bool Lists(IReadOnlyList<SmartObjectTag> tags, SmartObjectTag tag)
    {
        for (int i = 0; i < tags.Count; i++)
            if (tags[i] == tag)
                return true;
        return false;
    }
}
