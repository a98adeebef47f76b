using Dunefall.Engine.Running;

namespace Dunefall.Engine.Scenes;

/// <summary>The list of scenes, the active one, and the switch from one to the next,
/// which happens between two frames.</summary>
public static class SceneManager
{
    /// <summary>Index of the scene that is loaded when another scene can't be built.</summary>
    const int FallbackIndex = 1;

    static readonly List<SceneBlueprint> list = [];
    static readonly List<SceneBlueprint> addedScenes = [];
    static SceneLoading? next;
    static Scene kept = new("Kept");

    static SceneManager() => ProcessState.OnReset(() =>
    {
        End();
        list.Clear();
        addedScenes.Clear();
        next = null;
        Loaded = null;
        Unloaded = null;
    });

    public static event System.Action<Scene>? Loaded;
    public static event System.Action<Scene>? Unloaded;

    public static Scene Active { get; private set; } = new("Empty");

    /// <summary>Objects that stay when the scene changes, such as the one that plays the music.</summary>
    public static Scene Kept => kept;

    public static IReadOnlyList<SceneBlueprint> List => list;

    internal static bool IsEnding => Active.IsEnding || kept.IsEnding;

    public static void Register(params ReadOnlySpan<SceneBlueprint> scenes) => list.AddRange(scenes);

    public static int IndexOf(string name) => list.FindIndex(s => s.Name == name);

    /// <summary>Switches to another scene after this frame. Throws if there is no such scene.</summary>
    public static SceneLoading Load(int index) => Begin(index, inBackground: false);
    public static SceneLoading Load(string name) => Load(Known(name));
    public static SceneLoading LoadInBackground(int index) => Begin(index, inBackground: true);
    public static SceneLoading LoadInBackground(string name) => LoadInBackground(Known(name));

    /// <summary>Gives up the scene that is being loaded, so that the active one goes on.</summary>
    public static void CancelLoading() => next = null;

    /// <summary>Adds another scene's objects to the active scene after this frame. They end together with it.</summary>
    public static void LoadBeside(string name) => addedScenes.Add(list[Known(name)]);

    public static T? Find<T>(bool includeInactive = false) where T : class =>
        Active.Find<T>(includeInactive) ?? kept.Find<T>(includeInactive);

    public static List<T> FindAll<T>(bool includeInactive = false) where T : class
    {
        var found = Active.FindAll<T>(includeInactive);
        found.AddRange(kept.FindAll<T>(includeInactive));
        return found;
    }

    internal static void Keep(SceneObject root)
    {
        root.Scene?.Forget(root);
        kept.Remember(root);
        root.SpreadScene(kept);
    }

    /// <summary>Called between two frames. The old scene ends, with all its callbacks,
    /// before the new one is composed.</summary>
    internal static void SwitchWhenReady()
    {
        if (next is { IsReady: true } loading)
            Switch(loading);
        while (addedScenes.Count > 0)
        {
            var guest = addedScenes[0];
            addedScenes.RemoveAt(0);
            Active.Begin(guest.Compose());
        }
    }

    static void Switch(SceneLoading loading)
    {
        next = null;
        addedScenes.Clear();
        if (loading.Failure is { } failure)
            Log.Exception(failure);
        var old = Active;
        old.End();
        SafeCall.Raise(Unloaded, old);
        GameTime.BeginScene();
        Begin(loading.Blueprint, loading.Index);
        SafeCall.Raise(Loaded, Active);
        loading.Complete();
    }

    static void Begin(SceneBlueprint blueprint, int index)
    {
        Active = new Scene(blueprint.Name, index);
        IReadOnlyList<SceneObject> roots;
        try
        {
            roots = blueprint.Compose();
        }
        catch (Exception error) when (index > FallbackIndex)
        {
            Log.Error($"The scene \"{blueprint.Name}\" can't be built: {error}");
            Begin(list[FallbackIndex], FallbackIndex);
            return;
        }
        Active.Begin(roots);
    }

    internal static void End()
    {
        Active.End();
        kept.End();
        Active = new Scene("Empty");
        kept = new Scene("Kept");
    }

    internal static void WaitUntilPrepared() => next?.WaitUntilPrepared();

    static SceneLoading Begin(int index, bool inBackground)
    {
        if (index < 0 || index >= list.Count)
            throw new ArgumentOutOfRangeException(nameof(index), $"There is no scene {index}");
        return next = new SceneLoading(list[index], index, inBackground);
    }

    static int Known(string name) =>
        IndexOf(name) is >= 0 and var index ? index : throw new ArgumentException($"There is no scene \"{name}\"");
}
