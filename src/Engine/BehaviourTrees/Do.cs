using System;

namespace Dunefall.Engine.BehaviourTrees;

/// Done in the moment in which it begins: <c>new Do(Wave)</c>.
public sealed class Do(Action act) : TreeTask
{
    protected override void Begin()
    {
        act();
        Succeed();
    }
}
