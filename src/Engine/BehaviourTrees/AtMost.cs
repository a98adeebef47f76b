using Dunefall.Engine.Running;

namespace Dunefall.Engine.BehaviourTrees;

/// <summary>Runs a task, but interrupts it after this many seconds and then fails.</summary>
public sealed class AtMost(float seconds, TreeTask task) : TreeTask
{
    double end;

    protected override TreeTask? Inner => task;

    protected override void Begin() => end = GameTime.time + seconds;

    protected override void Go()
    {
        switch (task.Run())
        {
            case TaskState.Succeeded:
                Succeed();
                break;
            case TaskState.Failed:
                Fail();
                break;
            default:
                if (GameTime.time < end)
                    break;
                task.Interrupt();
                Fail();
                break;
        }
    }
}
