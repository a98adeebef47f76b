namespace Dunefall.Engine.BehaviourTrees;

/// <summary>A question that changes nothing. As a task it succeeds if the answer is yes and fails if it is no. It can
/// also be the condition of another task: <c>new OnlyIf(new IsNeedWater(me).IsTrue, …)</c>.</summary>
public abstract class Check : TreeTask
{
    public abstract bool IsTrue();

    protected sealed override void Begin()
    {
        if (IsTrue())
            Succeed();
        else
            Fail();
    }
}
