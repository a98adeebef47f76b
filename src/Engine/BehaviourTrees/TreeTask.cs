namespace Dunefall.Engine.BehaviourTrees;

/// <summary>One thing that somebody does until it has succeeded or failed. A way of life is composed of them:
/// <c>new FirstOf(new OnlyIf(IsThirsty, new InTurn(walk, drink)), stroll)</c>.</summary>
public abstract class TreeTask
{
    /// <summary>A callback may end it between two frames; then its end is still to be told.</summary>
    bool isRun;
    bool isUntold;

    public TaskState State { get; private set; }

    /// <summary>What runs within it. It rests and is interrupted with it.</summary>
    protected virtual TreeTask? Inner => null;

    /// <summary>Nothing more urgent interrupts it just now.</summary>
    public virtual bool IsPatient => Inner?.IsPatient == true;

    /// <summary>Once, before the first frame of it. It may already end here.</summary>
    protected virtual void Begin() { }

    /// <summary>In every frame until it ends.</summary>
    protected virtual void Go() { }

    /// <summary>The tree rests for a while; what runs goes on afterwards.</summary>
    public virtual void Rest() => Inner?.Rest();

    protected virtual void End(bool wasInterrupted) { }

    protected void Succeed() => Finish(TaskState.Succeeded);
    protected void Fail() => Finish(TaskState.Failed);

    /// <summary>Goes on with it, or begins it anew when it had ended.</summary>
    public TaskState Run()
    {
        if (isUntold)
        {
            isUntold = false;
            return State;
        }
        isRun = true;
        if (State != TaskState.Running)
        {
            State = TaskState.Running;
            Begin();
        }
        if (State == TaskState.Running)
            Go();
        isRun = false;
        return State;
    }

    public void Interrupt()
    {
        isUntold = false;
        if (State != TaskState.Running)
            return;
        State = TaskState.Idle;
        Inner?.Interrupt();
        End(wasInterrupted: true);
    }

    void Finish(TaskState result)
    {
        if (State != TaskState.Running)
            return;
        State = result;
        isUntold = !isRun;
        End(wasInterrupted: false);
    }
}
