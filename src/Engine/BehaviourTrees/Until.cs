namespace Dunefall.Engine.BehaviourTrees;

/// <summary>Waits until a condition is true. Meanwhile it can repeat a task.</summary>
public sealed class Until(Func<bool> condition, TreeTask? meanwhile = null) : TreeTask
{
    protected override TreeTask? Inner => meanwhile;

    protected override void Go()
    {
        if (condition())
        {
            meanwhile?.Interrupt();
            Succeed();
        }
        else
            meanwhile?.Run();
    }
}
