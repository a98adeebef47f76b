using System.Collections.Generic;
using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Running;

/// One game runs per process and much of it is static. Each owner of static state names here how to
/// return to the state of a fresh process, so that a game can be started again.
public static class ProcessState
{
    static readonly List<System.Action> resets = [];

    public static void OnReset(System.Action reset) => resets.Add(reset);

    /// The scene ends first, as at the end of a process.
    public static void Reset()
    {
        SceneManager.End();
        for (int i = resets.Count - 1; i >= 0; i--)
            resets[i]();
    }
}
