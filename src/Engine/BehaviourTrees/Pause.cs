using Dunefall.Engine.Running;

namespace Dunefall.Engine.BehaviourTrees;

/// <summary>Does nothing for this many seconds.</summary>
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
