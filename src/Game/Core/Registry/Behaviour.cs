namespace Dunefall.Game.Core.Registry;

/// <summary>A small ability of a composite object that is switched on and off, such as swimming or feeling thirst.
/// It lives in a <see cref="BehaviourContainer"/>.</summary>
public abstract class Behaviour
{
    bool isEnabled;

    /// <summary>Within <see cref="Enter"/> and <see cref="Exit"/> it still reads as before.</summary>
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

    /// <summary>Here it looks up what it works with; its siblings are already registered.</summary>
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
