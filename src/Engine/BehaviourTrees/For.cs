using Dunefall.Engine.Running;

namespace Dunefall.Engine.BehaviourTrees;

/// <summary>Again and again for that many seconds, which go on counting where an interruption stopped them.</summary>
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
