using System;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;

namespace Dunefall.Game.Core.Levels;

/// <summary>The one place where the game goes from scene to scene. It saves first, and remembers where to begin next
/// time.</summary>
public static class SceneLoadUtility
{
    /// <summary>In the preferences: the <see cref="WayIn"/> through which the hero comes when his next place
    /// begins.</summary>
    public const string ExitSaveKey = "exit expedition";

    const string LoadSceneKey = "Load_Scene";
    const string PreviousSceneKey = "saveSceneNameKey";
    const string Preload = "Preload";
    const int LoadingScene = 0;

    static SceneLoading? preloadLoadingOperation;

    /// <summary>The scene to which the player is on his way.</summary>
    static string? destination;

    /// <summary>The loading scene is about to be shown.</summary>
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

    /// <summary>Makes a scene ready while the present one goes on, and holds it back. Whoever closes the game meanwhile
    /// has arrived.</summary>
    public static SceneLoading TravelTo(string name, WayIn way)
    {
        Preferences.Set(ExitSaveKey, (int)way);
        var loading = SceneManager.LoadInBackground(name);
        loading.AllowActivation = false;
        destination = name;
        loading.Completed += static () => destination = null;
        return loading;
    }

    public static void RestartScene() => LoadScene(GetSceneName());

    /// <summary>Round the list, past the scene "Preload".</summary>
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

    /// <summary>The scene in which the next start of the game begins, if a save follows.</summary>
    public static void SaveScene(string sceneName) => SaveServicePrefs.SetString(LoadSceneKey, sceneName);

    /// <summary>Where the player is, or will be soon.</summary>
    internal static void SavePlace() => SaveScene(destination ?? GetSceneName());

    /// <summary>Empty on a fresh start.</summary>
    public static string GetSavedSceneName() => SaveServicePrefs.GetString(LoadSceneKey);
    public static string GetPreviousSceneName() => SaveServicePrefs.GetString(PreviousSceneKey);

    /// <summary>Holds the loading scene ready for <see cref="LoadLoadingScreen"/>.</summary>
    public static void PreloadLoadingScreen()
    {
        preloadLoadingOperation = SceneManager.LoadInBackground(LoadingScene);
        preloadLoadingOperation.AllowActivation = false;
    }

    /// <summary>Goes to that scene by way of the loading scene. It doesn't save by itself.</summary>
    public static void LoadLoadingScreen(string loadScene)
    {
        onPreLoadScene?.Invoke();
        SaveScene(loadScene);
        if (preloadLoadingOperation is null)
            SceneManager.Load(LoadingScene);
        else
            preloadLoadingOperation.AllowActivation = true;
        preloadLoadingOperation = null;
    }

    public static string SceneNameFromIndex(int BuildIndex) => SceneManager.List[BuildIndex].Name;

    /// <summary>−1 when there is none; capitals count.</summary>
    public static int GetSceneIDByName(string name) => SceneManager.IndexOf(name);
    public static bool HasSceneName(string sceneName) => GetSceneIDByName(sceneName) >= 0;
    public static int GetIndexScene() => SceneManager.Active.Index;
    public static string GetSceneName() => SceneManager.Active.Name;
}
