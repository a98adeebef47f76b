namespace Dunefall.Engine.Running;

/// <summary>Returns all static state to that of a fresh process, so that a game can be started again in the same one.
/// Each class with static state registers its own reset here.</summary>
public static class ProcessState
{
    static readonly List<System.Action> resets = [];

    public static void OnReset(System.Action reset) => resets.Add(reset);

    /// <summary>Ends the scene, as the end of a process does, and then runs all resets.</summary>
    public static void Reset()
    {
        SceneManager.End();
        for (int i = resets.Count - 1; i >= 0; i--)
            resets[i]();
    }
}
