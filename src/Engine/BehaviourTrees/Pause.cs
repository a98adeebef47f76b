using Dunefall.Engine.Running;

namespace Dunefall.Engine.BehaviourTrees;

/// Lets that many seconds pass.
public sealed class Pause(float seconds) : TreeTask
{
    double end;

    protected override void Begin() => end = GameTime.time + seconds;

    protected override void Go()
    {
        if (GameTime.time >= end)
            Succeed();
    }
}
