namespace Dunefall.Engine.BehaviourTrees;

/// <summary>Calls a method once and succeeds at once: <c>new Do(Wave)</c>.</summary>
public sealed class Do(Action act) : TreeTask
{
    protected override void Begin()
    {
        act();
        Succeed();
    }
}
