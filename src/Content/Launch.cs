using Dunefall.Content.Configuration;
using Dunefall.Content.Home;
using Dunefall.Content.Interface.Debug;
using Dunefall.Content.Loading;
using Dunefall.Content.Sounds;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;
using Dunefall.Game.DevTools;
using Dunefall.Game.Interface;
using Dunefall.Game.Remote;

namespace Dunefall.Content;

/// <summary>Begins the game: opens the data folder, makes all shared settings known and goes to the first scene.
/// Players come through the loading scene, tests and developers straight into the scene that they name.</summary>
public static class Launch
{
    /// <summary>The game has loaded, and no curtain hides its first scene any more.</summary>
    public static bool IsWorldSeen =>
        StoryJump.Goal is null
        && SceneManager.Active.Index > SceneManager.IndexOf(LoadingScene.Name)
        && User.GetInput().IsPlaceSeen;

    /// <summary>Developers see their panel, and may begin at any step of the village's story. A trial is saved apart
    /// from the player's own game.</summary>
    public static void Begin(string dataFolder, string scene = HomeScene.Name, bool isDebug = false,
        string? step = null, bool isTrial = false)
    {
        DataFolder.Open(dataFolder);
        PlovexApp.init();
        GameConfiguration.Register(isDebug, isTrial);
        Texts.Load();
        SoundList.ThinOutCrowds();
        SceneManager.Register(SceneList.Places);
        if (isDebug || SceneManager.IndexOf(scene) < 0)
            SceneManager.Register(SceneList.Galleries);
        if (isDebug)
            SceneManager.Loaded += OfferWayOut;
        SaveService.Initialize();
        User.Initialization();
        if (step is not null)
        {
            // Steps are found in the village only, whatever else was asked for.
            if (scene != LoadingScene.Name)
                scene = HomeScene.Name;
            SceneLoadUtility.SaveScene(HomeScene.Name);
            StoryJump.To(step);
        }
        SceneManager.Load(scene);
    }

    /// <summary>A gallery has no interface of the game's own.</summary>
    static void OfferWayOut(Scene scene)
    {
        if (UIManager.instance == null && scene.Name != LoadingScene.Name)
            scene.Add(DebugPanel.InGallery());
    }
}
