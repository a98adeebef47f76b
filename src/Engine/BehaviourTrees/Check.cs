namespace Dunefall.Engine.BehaviourTrees;

/// <summary>A question: it fails when the answer is no, and changes nothing. A tree asks it as a step, or through
/// <see cref="OnlyIf"/>: <c>new OnlyIf(new IsNeedWater(me).IsSo, …)</c>.</summary>
public abstract class Check : TreeTask
{
    public abstract bool IsSo();

    protected sealed override void Begin()
    {
        if (IsSo())
            Succeed();
        else
            Fail();
    }
}
