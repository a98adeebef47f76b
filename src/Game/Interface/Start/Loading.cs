using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Remote;
using Dunefall.Game.Remote.Ads;

namespace Dunefall.Game.Interface.Start;

/// <summary>Fills the progress bar while the scene in which the player last played is loaded, then switches to
/// it.</summary>
public sealed class Loading : Component
{
    const int FirstGameScene = 1;

    /// <summary>Progress of a scene that has loaded and waits to be started.</summary>
    const float LoadedProgress = 0.9f;

    /// <summary>Seconds that the bar waits for the game's services, once it is half full.</summary>
    const float SecondsForServices = 5;

    public required Slider loadingSlider;

    /// <summary>An object with a level loader that decides which scene comes next. Without one, the saved scene is
    /// loaded.</summary>
    public SceneObject? loaderInterface;

    public IAsyncLevelLoader? levelLoader => loaderInterface?.Get<IAsyncLevelLoader>();

    protected override void OnStart()
    {
        AdvertisingAdapter.HideBanner();
        StartRoutine(Fill());
    }

    /// <summary>Called by a button that asks for help. There is no such help yet.</summary>
    public void ShowSupport() { }

    internal SceneLoading LoadLevel()
    {
        if (levelLoader?.LoadNextLevelAsync() is { } level)
            return level;
        // A player who closed the game while it was loading has the loading scene saved, which must not load itself.
        int saved = SceneLoadUtility.GetSceneIDByName(SceneLoadUtility.GetSavedSceneName());
        return SceneManager.LoadInBackground(Math.Max(saved, FirstGameScene));
    }

    IEnumerator<Wait> Fill()
    {
        var loading = LoadLevel();
        loading.AllowActivation = false;
        float t = 0;
        float timeout = SecondsForServices;
        while (t < 1)
        {
            if (t < loading.Progress / LoadedProgress)
                t += GameTime.deltaTime;
            for (; t > 0.5f && !Plovex.isInitialized && timeout > 0; timeout -= GameTime.deltaTime)
                yield return Wait.Frame;
            loadingSlider.Value = t;
            yield return Wait.Frame;
        }
        loading.AllowActivation = true;
    }
}
