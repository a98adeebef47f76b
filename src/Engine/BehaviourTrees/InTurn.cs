namespace Dunefall.Engine.BehaviourTrees;

/// <summary>Runs tasks one after the other, and fails as soon as one of them fails.</summary>
public sealed class InTurn(params TreeTask[] tasks) : TreeTask
{
    int current;

    protected override TreeTask? Inner => current < tasks.Length ? tasks[current] : null;

    protected override void Begin() => current = 0;

    protected override void Go()
    {
        while (current < tasks.Length)
            switch (tasks[current].Run())
            {
                case TaskState.Running:
                    return;
                case TaskState.Failed:
                    Fail();
                    return;
                default:
                    current++;
                    break;
            }
        Succeed();
    }
}
