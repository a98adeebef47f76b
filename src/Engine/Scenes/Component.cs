using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.Scenes;

/// <summary>A piece of behaviour on a scene object. During its life a component is created, enabled, started, called
/// every frame, disabled and destroyed. A subclass overrides the calls that it needs.</summary>
public abstract class Component : EngineObject
{
    SceneObject? owner;
    bool enabled = true;
    bool isEnding;

    internal ComponentKind Kind { get; }
    internal bool IsCreated { get; private set; }
    internal bool IsRunning { get; private set; }
    public bool IsStarted { get; private set; }
    internal long Serial { get; set; }

    protected Component() => Kind = ComponentKind.Of(GetType());

    public SceneObject sceneObject =>
        owner ?? throw new InvalidOperationException($"{GetType().Name} is on no object yet");
    public Transform transform => sceneObject.transform;

    /// <summary>The component's own switch. It runs only while its object is active, too.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value)
                return;
            enabled = value;
            if (!IsCreated || IsDestroyed || !sceneObject.IsActive)
                return;
            if (value)
                Enable();
            else
                Disable();
        }
    }

    /// <summary>True while the component runs: it is enabled, and its object is active.</summary>
    public bool IsActiveAndEnabled => IsRunning && !IsDestroyed;

    public void Destroy(float delay = 0) => Destruction.Request(this, delay);

    public T? Get<T>() where T : class => sceneObject.Get<T>();
    public T? GetInParents<T>(bool includeInactive = false) where T : class =>
        sceneObject.GetInParents<T>(includeInactive);
    public T? GetInChildren<T>(bool includeInactive = false) where T : class =>
        sceneObject.GetInChildren<T>(includeInactive);
    public List<T> GetAllInChildren<T>(bool includeInactive = false) where T : class =>
        sceneObject.GetAllInChildren<T>(includeInactive);

    /// <summary>Runs the first part of a routine at once and the rest frame by frame. The routine stops
    /// when the object is switched off.</summary>
    public Routine StartRoutine(IEnumerator<Wait> steps) => Routines.Start(this, steps);
    public void StopAllRoutines() => Routines.StopAll(this);

    protected virtual void OnCreate() { }
    protected virtual void OnEnable() { }
    protected virtual void OnStart() { }
    /// <summary>Called once per frame, before the physics steps that the player steers. The touches of this frame are
    /// already known.</summary>
    protected virtual void OnInput() { }
    /// <summary>Called once per physics step, before the bodies move.</summary>
    protected virtual void OnStep() { }
    protected virtual void Update() { }
    protected virtual void LateUpdate() { }
    protected virtual void OnDisable() { }
    protected virtual void OnDestroy() { }
    protected virtual void OnTriggerEnter(Collider other) { }
    protected virtual void OnTriggerStay(Collider other) { }
    protected virtual void OnTriggerExit(Collider other) { }

    public override string ToString() => owner is null ? GetType().Name : $"{owner.Path} ({GetType().Name})";

    internal void AttachTo(SceneObject target)
    {
        if (owner is not null)
            throw new InvalidOperationException($"{this} can't be on two objects");
        owner = target;
    }

    internal void Create()
    {
        if (IsCreated || IsDestroyed)
            return;
        IsCreated = true;
        SafeCall.Run(this, static c => c.OnCreate());
    }

    internal void Enable()
    {
        if (IsRunning || !enabled || isEnding || !sceneObject.IsActive)
            return;
        IsRunning = true;
        FrameCalls.Add(this);
        SafeCall.Run(this, static c => c.OnEnable());
    }

    internal void Disable()
    {
        if (!IsRunning)
            return;
        IsRunning = false;
        FrameCalls.Remove(this);
        SafeCall.Run(this, static c => c.OnDisable());
    }

    internal void End()
    {
        if (isEnding)
            return;
        isEnding = true;
        Disable();
        Routines.StopAll(this);
        if (IsCreated)
            SafeCall.Run(this, static c => c.OnDestroy());
        IsDestroyed = true;
    }

    internal void CallStart()
    {
        if (IsStarted || !IsRunning)
            return;
        IsStarted = true;
        OnStart();
    }

    internal void CallInput() => OnInput();
    internal void CallStep() => OnStep();
    internal void CallUpdate() => Update();
    internal void CallLateUpdate() => LateUpdate();
    internal void CallTriggerEnter(Collider other) => OnTriggerEnter(other);
    internal void CallTriggerStay(Collider other) => OnTriggerStay(other);
    internal void CallTriggerExit(Collider other) => OnTriggerExit(other);
}
