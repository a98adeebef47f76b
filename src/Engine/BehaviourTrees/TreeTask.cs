namespace Dunefall.Engine.BehaviourTrees;

/// <summary>One thing that a character does until it has succeeded or failed. Larger tasks are composed of smaller
/// ones: <c>new FirstOf(new OnlyIf(IsThirsty, new InTurn(walk, drink)), stroll)</c>.</summary>
public abstract class TreeTask
{
    /// <summary>True while <see cref="Run"/> is being executed.</summary>
    bool isInRun;
    /// <summary>True if a callback ended the task between two frames, so that the next
    /// <see cref="Run"/> has to report the result.</summary>
    bool isResultPending;

    public TaskState State { get; private set; }

    /// <summary>The task that runs inside this one. It rests and is interrupted together with it.</summary>
    protected virtual TreeTask? Inner => null;

    /// <summary>True while tasks that come earlier in the tree must not interrupt this one.</summary>
    public virtual bool IsPatient => Inner?.IsPatient == true;

    /// <summary>Called once before the first frame of the task, which may already end here.</summary>
    protected virtual void Begin() { }

    /// <summary>Called in every frame until the task ends.</summary>
    protected virtual void Go() { }

    /// <summary>Called when the tree is switched off for a while. The running task continues afterwards.</summary>
    public virtual void Rest() => Inner?.Rest();

    protected virtual void End(bool wasInterrupted) { }

    protected void Succeed() => Finish(TaskState.Succeeded);
    protected void Fail() => Finish(TaskState.Failed);

    /// <summary>Continues the task, or begins it again if it had ended.</summary>
    public TaskState Run()
    {
        if (isResultPending)
        {
            isResultPending = false;
            return State;
        }
        isInRun = true;
        if (State != TaskState.Running)
        {
            State = TaskState.Running;
            Begin();
        }
        if (State == TaskState.Running)
            Go();
        isInRun = false;
        return State;
    }

    public void Interrupt()
    {
        isResultPending = false;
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
        isResultPending = !isInRun;
        End(wasInterrupted: false);
    }
}
