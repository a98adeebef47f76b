using System.Collections.Generic;

namespace Dunefall.Engine.Running;

/// One game runs per process and much of it is static. Each owner of static state names here how to
/// return to the state of a fresh process, so that a game can be started again.
public static class ProcessState
{
    static readonly List<System.Action> resets = [];

    public static void OnReset(System.Action reset) => resets.Add(reset);

    public static void Reset()
    {
        for (int i = resets.Count - 1; i >= 0; i--)
            resets[i]();
    }
}
