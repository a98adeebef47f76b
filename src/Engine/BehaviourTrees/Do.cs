using System;

namespace Dunefall.Engine.BehaviourTrees;

/// <summary>Done in the moment in which it begins: <c>new Do(Wave)</c>.</summary>
public sealed class Do(Action act) : TreeTask
{
    protected override void Begin()
    {
        act();
        Succeed();
    }
}
