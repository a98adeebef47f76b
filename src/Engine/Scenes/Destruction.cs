using Dunefall.Engine.Running;

namespace Dunefall.Engine.Scenes;

/// <summary>Destroys objects and components at the end of the frame in which their delay is over.</summary>
internal static class Destruction
{
    static readonly List<(EngineObject thing, double at)> waiting = [];
    static readonly List<EngineObject> due = [];

    static Destruction() => ProcessState.OnReset(waiting.Clear);

    public static void Request(EngineObject thing, float delay)
    {
        if (!thing.IsDestroyed)
            waiting.Add((thing, delay > 0 ? GameTime.time + delay : 0));
    }

    public static void Run()
    {
        if (waiting.Count == 0)
            return;
        for (int i = 0; i < waiting.Count; i++)
            if (waiting[i].at <= GameTime.time)
                due.Add(waiting[i].thing);
        if (due.Count == 0)
            return;
        waiting.RemoveAll(static w => w.at <= GameTime.time);
        foreach (var thing in due)
            End(thing);
        due.Clear();
    }

    static void End(EngineObject thing)
    {
        if (thing is SceneObject sceneObject)
        {
            sceneObject.Scene?.Forget(sceneObject);
            sceneObject.End();
        }
        else if (thing is Component component && !component.IsDestroyed)
        {
            component.End();
            component.sceneObject.Forget(component);
        }
    }
}
