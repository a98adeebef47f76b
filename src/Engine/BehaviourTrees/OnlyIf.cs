using System;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.BehaviourTrees;

/// Begins its task only while that is so. After a failure it waits a moment before it tries again.
public sealed class OnlyIf(Func<bool> isSo, TreeTask task) : TreeTask
{
    const float SecondsToRetry = 1;

    double nextTry;

    /// Once begun, nothing more urgent interrupts it.
    public bool isPatient;

    /// Gives its task up as soon as it is no longer so.
    public bool isStrict;

    /// Seconds after it has ended well until it may begin again.
    public float pause;

    internal bool MayBegin => GameTime.time >= nextTry && isSo();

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
                nextTry = GameTime.time + pause;
                Succeed();
                break;
            case TaskState.Failed:
                nextTry = GameTime.time + SecondsToRetry;
                Fail();
                break;
        }
    }

    public override void Rest() => task.Rest();

    protected override void End(bool wasInterrupted)
    {
        if (wasInterrupted)
            task.Interrupt();
    }
}
