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
        if (tasks[current].State == TaskState.Running && !tasks[current].IsPatient)
            for (int i = 0; i < current; i++)
                if (tasks[i] is OnlyIf { MayBegin: true })
                {
                    tasks[current].Interrupt();
                    current = i;
                    break;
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
}
