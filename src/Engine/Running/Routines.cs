namespace Dunefall.Engine.Running;

/// <summary>All running routines, in the order in which they began.</summary>
internal static class Routines
{
    static readonly List<Routine> running = [];

    static Routines() => ProcessState.OnReset(running.Clear);

    public static Routine Start(Component host, IEnumerator<Wait> steps)
    {
        var routine = new Routine(host, steps);
        if (host == null || !host.sceneObject.IsActive)
        {
            // Objects are switched off one after another when a scene ends, so this is no fault then.
            if (!SceneManager.IsEnding)
                Log.Warning("A routine can't run on an inactive object", host);
            routine.Stop();
            return routine;
        }
        running.Add(routine);
        routine.Step();
        return routine;
    }

    public static void StopAll(Component host)
    {
        for (int i = 0; i < running.Count; i++)
            if (ReferenceEquals(running[i].Host, host))
                running[i].Stop();
    }

    public static void Run(bool atEndOfFrame)
    {
        int count = running.Count;
        for (int i = 0; i < count; i++)
            running[i].Advance(atEndOfFrame);
        if (atEndOfFrame)
            running.RemoveAll(static r => r.IsDone);
    }
}
