using System;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.BehaviourTrees;

/// <summary>Begins its task only while that is so. After a failure it waits before it tries again, each time twice as
/// long.</summary>
public sealed class OnlyIf(Func<bool> isSo, TreeTask task) : TreeTask
{
    const float ShortestWait = 1;
    const float LongestWait = 60;

    double nextTry;
    float wait = ShortestWait;

    /// <summary>Once begun, nothing more urgent interrupts it.</summary>
    public bool isPatient;

    /// <summary>Gives its task up as soon as it is no longer so.</summary>
    public bool isStrict;

    /// <summary>Seconds after it has ended well until it may begin again.</summary>
    public float pause;

    public override bool IsPatient => isPatient || base.IsPatient;

    internal bool MayBegin => GameTime.time >= nextTry && isSo();

    protected override TreeTask? Inner => task;

    protected override void Begin()
    {
        if (!MayBegin)
            Fail();
    }

    protected override void Go()
    {
        if (isStrict && !isSo())
        {
            task.Interrupt();
            Fail();
            return;
        }
        switch (task.Run())
        {
            case TaskState.Succeeded:
                (nextTry, wait) = (GameTime.time + pause, ShortestWait);
                Succeed();
                break;
            case TaskState.Failed:
                nextTry = GameTime.time + wait;
                wait = MathF.Min(2 * wait, LongestWait);
                Fail();
                break;
        }
    }
}
