using System;
using System.Collections.Generic;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Remote;
using Dunefall.Game.Remote.Ads;

namespace Dunefall.Game.Interface.Start;

/// <summary>Fills the bar of the loading scene while the scene that the player left is made ready, and then goes
/// there.</summary>
public sealed class Loading : Component
{
    const int FirstGameScene = 1;

    /// <summary>While loading, a scene's progress ends here.</summary>
    const float Ready = 0.9f;

    /// <summary>From half of the bar on, the game's services get so long to be ready, once.</summary>
    const float SecondsForServices = 5;

    public required Slider loadingSlider;

    /// <summary>When a level loader is on it, that one decides where to go.</summary>
    public SceneObject? loaderInterface;

    public IAsyncLevelLoader? levelLoader => loaderInterface?.Get<IAsyncLevelLoader>();

    protected override void OnStart()
    {
        AdvertisingAdapter.HideBanner();
        StartRoutine(Fill());
    }

    /// <summary>For a button that asks for help.</summary>
    public void ShowSupport() { }

    internal SceneLoading LoadLevel()
    {
        if (levelLoader?.LoadNextLevelAsync() is { } level)
            return level;
        // Who left the game while it was loading would never come further than here.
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
            if (t < loading.Progress / Ready)
                t += GameTime.deltaTime;
            for (; t > 0.5f && !Plovex.isInitialized && timeout > 0; timeout -= GameTime.deltaTime)
                yield return Wait.Frame;
            loadingSlider.Value = t;
            yield return Wait.Frame;
        }
        loading.AllowActivation = true;
    }
}
