namespace Dunefall.Engine.BehaviourTrees;

/// <summary>One after the other, and going on where it was interrupted. What fails is left out.</summary>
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
