using Dunefall.Engine.Running;

namespace Dunefall.Engine.BehaviourTrees;

/// <summary>Runs a task only while a condition is true. After a failure it waits before the next
/// try, twice as long each time.</summary>
public sealed class OnlyIf(Func<bool> condition, TreeTask task) : TreeTask
{
    const float ShortestWaitSeconds = 1;
    const float LongestWaitSeconds = 60;

    double nextTry;
    float wait = ShortestWaitSeconds;

    /// <summary>Keeps tasks that come earlier in the tree from interrupting this one once it has begun.</summary>
    public bool isPatient;

    /// <summary>Lets the task interrupt even a patient one.</summary>
    public bool isUrgent;

    /// <summary>Gives the task up as soon as the condition is no longer true. Otherwise the condition
    /// counts only at the beginning.</summary>
    public bool isStrict;

    /// <summary>Seconds after a success before the task may begin again.</summary>
    public float pause;

    public override bool IsPatient => isPatient || base.IsPatient;

    internal bool MayBegin => GameTime.time >= nextTry && condition();

    protected override TreeTask? Inner => task;

    protected override void Begin()
    {
        if (!MayBegin)
            Fail();
    }

    protected override void Go()
    {
        if (isStrict && !condition())
        {
            task.Interrupt();
            Fail();
            return;
        }
        switch (task.Run())
        {
            case TaskState.Succeeded:
                nextTry = GameTime.time + pause;
                wait = ShortestWaitSeconds;
                Succeed();
                break;
            case TaskState.Failed:
                nextTry = GameTime.time + wait;
                wait = MathF.Min(2 * wait, LongestWaitSeconds);
                Fail();
                break;
        }
    }
}
