using Dunefall.Engine.Running;

namespace Dunefall.Engine.BehaviourTrees;

/// <summary>Repeats a task for this many seconds. After an interruption the count continues where it stopped.</summary>
public sealed class For(float seconds, TreeTask task) : TreeTask
{
    float passed;

    protected override TreeTask? Inner => task;

    protected override void Go()
    {
        task.Run();
        passed += GameTime.deltaTime;
        if (passed < seconds)
            return;
        passed = 0;
        task.Interrupt();
        Succeed();
    }
}
