using Dunefall.Engine.Running;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;

namespace Dunefall.Game.Core.Levels;

/// <summary>Loads the scenes of the game, and remembers in which one the next start begins.</summary>
public static class SceneLoadUtility
{
    /// <summary>Key in the preferences for the <see cref="WayIn"/> by which the hero enters the next scene.</summary>
    public const string ExitSaveKey = "exit expedition";

    const string LoadSceneKey = "Load_Scene";
    const string PreviousSceneKey = "saveSceneNameKey";
    const string Preload = "Preload";
    const int LoadingSceneIndex = 0;

    static SceneLoading? preloadLoadingOperation;

    /// <summary>Name of the scene to which the player is travelling, or null.</summary>
    static string? destination;

    /// <summary>Raised before the loading scene is shown.</summary>
    public static event Action? onPreLoadScene;

    static SceneLoadUtility() =>
        ProcessState.OnReset(() => (preloadLoadingOperation, destination, onPreLoadScene) = (null, null, null));

    public static void LoadScene(string name)
    {
        User.GetData().SaveData();
        preloadLoadingOperation = null;
        destination = null;
        SceneManager.Load(name);
    }

    /// <summary>Loads a scene in the background, but doesn't start it until its activation is allowed. A player who
    /// closes the game in the meantime finds himself in the new scene after the next start.</summary>
    public static SceneLoading TravelTo(string name, WayIn wayIn)
    {
        Preferences.Set(ExitSaveKey, (int)wayIn);
        var loading = SceneManager.LoadInBackground(name);
        loading.AllowActivation = false;
        destination = name;
        loading.Completed += static () => destination = null;
        return loading;
    }

    /// <summary>Calls off what <see cref="TravelTo"/> has begun, so that the player stays in this scene. Saves the
    /// game, because an earlier save may name the other scene.</summary>
    public static void StayHere()
    {
        SceneManager.CancelLoading();
        destination = null;
        Preferences.Set(ExitSaveKey, (int)WayIn.WhereHeStood);
        SaveScene();
        User.GetData().SaveData();
    }

    public static void RestartScene() => LoadScene(GetSceneName());

    /// <summary>Loads the next scene in the list, or the first one after the last. The scene "Preload" is
    /// skipped.</summary>
    public static void LoadNextScene()
    {
        int next = (GetIndexScene() + 1) % SceneManager.List.Count;
        if (SceneNameFromIndex(next) == Preload)
            next = (next + 1) % SceneManager.List.Count;
        LoadScene(SceneNameFromIndex(next));
    }

    public static void LoadLastScene()
    {
        int last = SceneManager.List.Count - 1;
        int previous = GetIndexScene() > 0 ? GetIndexScene() - 1 : last;
        LoadScene(SceneNameFromIndex(SceneNameFromIndex(previous) == Preload ? last : previous));
    }

    /// <summary>Sets the scene in which the next start of the game begins. It is written to disk by the next
    /// save.</summary>
    public static void SaveScene(string sceneName) => SaveServicePrefs.SetString(LoadSceneKey, sceneName);

    /// <summary>Remembers the current scene for the next start, or the one to which the player is travelling.</summary>
    public static void SaveScene() => SaveScene(destination ?? GetSceneName());

    /// <summary>Returns an empty text if no scene has been saved yet.</summary>
    public static string GetSavedSceneName() => SaveServicePrefs.GetString(LoadSceneKey);
    public static string GetPreviousSceneName() => SaveServicePrefs.GetString(PreviousSceneKey);

    /// <summary>Loads the loading scene in the background, so that <see cref="LoadLoadingScreen"/> can show it at
    /// once.</summary>
    public static void PreloadLoadingScreen()
    {
        preloadLoadingOperation = SceneManager.LoadInBackground(LoadingSceneIndex);
        preloadLoadingOperation.AllowActivation = false;
    }

    /// <summary>Shows the loading scene, which then loads <paramref name="loadScene"/>. Doesn't save the
    /// game.</summary>
    public static void LoadLoadingScreen(string loadScene)
    {
        onPreLoadScene?.Invoke();
        SaveScene(loadScene);
        if (preloadLoadingOperation is null)
            SceneManager.Load(LoadingSceneIndex);
        else
            preloadLoadingOperation.AllowActivation = true;
        preloadLoadingOperation = null;
    }

    public static string SceneNameFromIndex(int BuildIndex) => SceneManager.List[BuildIndex].Name;

    /// <summary>Returns the index of a scene, or −1 if there is none. Upper and lower case must match.</summary>
    public static int GetSceneIDByName(string name) => SceneManager.IndexOf(name);
    public static bool HasSceneName(string sceneName) => GetSceneIDByName(sceneName) >= 0;
    public static int GetIndexScene() => SceneManager.Active.Index;
    public static string GetSceneName() => SceneManager.Active.Name;
}
