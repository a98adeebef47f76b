namespace Dunefall.Game.Core.Registry;

/// <summary>An ability that can be switched on and off, such as swimming or feeling thirst. It belongs to the
/// <see cref="BehaviourContainer"/> of a figure.</summary>
public abstract class Behaviour
{
    bool isEnabled;

    /// <summary>Changes only after <see cref="Enter"/> or <see cref="Exit"/> has run.</summary>
    public bool enabled
    {
        get => isEnabled;
        set
        {
            if (isEnabled == value)
                return;
            if (value)
                Enter();
            else
                Exit();
            isEnabled = value;
        }
    }

    /// <summary>Called once, to look up the objects that this behaviour works with. All behaviours of its container are
    /// registered by then.</summary>
    public virtual void Awake(IDiNode injector) { }

    public void Run()
    {
        if (isEnabled)
            Update();
    }

    protected virtual void Enter() { }
    protected virtual void Exit() { }
    protected virtual void Update() { }
}
