namespace Dunefall.Engine.BehaviourTrees;

/// <summary>Tries tasks in order until one doesn't fail. If an <see cref="OnlyIf"/> that comes before the running task
/// may begin, it interrupts that task and takes over.</summary>
public sealed class FirstOf(params TreeTask[] tasks) : TreeTask
{
    int current;

    protected override TreeTask? Inner => current < tasks.Length ? tasks[current] : null;

    protected override void Begin() => current = 0;

    protected override void Go()
    {
        if (tasks[current].State == TaskState.Running && FindSuccessor() is { } next)
        {
            tasks[current].Interrupt();
            current = next;
        }
        for (; current < tasks.Length; current++)
            switch (tasks[current].Run())
            {
                case TaskState.Running:
                    return;
                case TaskState.Succeeded:
                    Succeed();
                    return;
            }
        Fail();
    }

    /// <summary>Returns the index of an earlier task that takes over now.</summary>
    int? FindSuccessor()
    {
        bool isPatient = tasks[current].IsPatient;
        for (int i = 0; i < current; i++)
            if (tasks[i] is OnlyIf one && (one.isUrgent || !isPatient) && one.MayBegin)
                return i;
        return null;
    }
}
