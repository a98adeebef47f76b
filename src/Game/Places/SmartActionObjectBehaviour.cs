using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Places;

/// <summary>An action that a character does at a spot. It runs until it ends by itself or the spot interrupts
/// it.</summary>
public abstract class SmartActionObjectBehaviour
{
    public event Action? OnComplete;
    public event Action? OnInterupt;

    public bool IsRunning { get; private set; }
    public bool IsComplete { get; private set; }

    public virtual bool IsAvailable() => true;

    protected abstract void Enter(SceneObject actor, IDiNode actorContainer);
    protected abstract void Exit(bool interrupt);

    public void EnterInternal(SceneObject actor, IDiNode actorContainer)
    {
        if (IsRunning)
            return;
        IsRunning = true;
        IsComplete = false;
        Enter(actor, actorContainer);
    }

    public void InteruptInternal()
    {
        if (!IsRunning)
            return;
        Exit(interrupt: true);
        IsRunning = IsComplete = false;
        OnInterupt?.Invoke();
    }

    public void EndAction()
    {
        IsRunning = false;
        IsComplete = true;
        Exit(interrupt: false);
        OnComplete?.Invoke();
    }
}
