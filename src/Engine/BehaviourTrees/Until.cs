using System;

namespace Dunefall.Engine.BehaviourTrees;

/// <summary>Waits for something, with or without anything to do meanwhile, which begins anew when it ends.</summary>
public sealed class Until(Func<bool> isSo, TreeTask? meanwhile = null) : TreeTask
{
    protected override TreeTask? Inner => meanwhile;

    protected override void Go()
    {
        if (isSo())
        {
            meanwhile?.Interrupt();
            Succeed();
        }
        else
            meanwhile?.Run();
    }
}
