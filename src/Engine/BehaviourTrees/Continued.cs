namespace Dunefall.Engine.BehaviourTrees;

/// <summary>Runs tasks one after the other. After an interruption it continues with the task that was interrupted.
/// A task that fails is skipped.</summary>
public sealed class Continued(params TreeTask[] tasks) : TreeTask
{
    int current;

    protected override TreeTask? Inner => tasks[current];

    protected override void Go()
    {
        if (tasks[current].Run() == TaskState.Running)
            return;
        current = (current + 1) % tasks.Length;
        if (current == 0)
            Succeed();
    }
}
