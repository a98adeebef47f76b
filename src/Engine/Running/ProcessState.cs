using System.Collections.Generic;
using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Running;

/// <summary>One game runs per process and much of it is static. Each owner of static state names here how to
/// return to the state of a fresh process, so that a game can be started again.</summary>
public static class ProcessState
{
    static readonly List<System.Action> resets = [];

    public static void OnReset(System.Action reset) => resets.Add(reset);

    /// <summary>The scene ends first, as at the end of a process.</summary>
    public static void Reset()
    {
        SceneManager.End();
        for (int i = resets.Count - 1; i >= 0; i--)
            resets[i]();
    }
}
