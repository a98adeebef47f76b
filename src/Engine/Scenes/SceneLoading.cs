using System.Threading.Tasks;

namespace Dunefall.Engine.Scenes;

/// <summary>A scene that is being prepared while the old one goes on. Its progress stops at 0.9
/// until the scene may be activated.</summary>
public sealed class SceneLoading
{
    readonly Task preparing;

    internal SceneBlueprint Blueprint { get; }
    internal int Index { get; }

    public bool AllowActivation { get; set; } = true;
    public bool IsDone { get; internal set; }
    public event System.Action? Completed;

    public float Progress => (IsDone, preparing.IsCompleted) switch
    {
        (true, _) => 1,
        (_, true) => 0.9f,
        _ => 0.5f,
    };

    internal bool IsReady => AllowActivation && preparing.IsCompleted;

    internal SceneLoading(SceneBlueprint blueprint, int index, bool inBackground)
    {
        Blueprint = blueprint;
        Index = index;
        preparing = inBackground && blueprint.Prepare is { } prepare ? Task.Run(prepare) : Task.CompletedTask;
    }

    internal void WaitUntilPrepared() => ((IAsyncResult)preparing).AsyncWaitHandle.WaitOne();

    internal Exception? Failure => preparing.Exception;

    internal void Complete()
    {
        IsDone = true;
        Completed?.Invoke();
    }
}
