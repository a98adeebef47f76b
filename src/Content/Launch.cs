using Dunefall.Content.Configuration;
using Dunefall.Content.Home;
using Dunefall.Content.Interface.Debug;
using Dunefall.Content.Loading;
using Dunefall.Content.Sounds;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;
using Dunefall.Game.DevTools;
using Dunefall.Game.Interface;
using Dunefall.Game.Remote;

namespace Dunefall.Content;

/// <summary>Starts the game: opens the data folder, registers all shared settings and loads the first scene. Players
/// begin in the loading scene, tests and developers directly in the scene they name.</summary>
public static class Launch
{
    /// <summary>Returns true once the game has loaded and no curtain hides its first scene any more.</summary>
    public static bool IsWorldSeen =>
        StoryJump.Goal is null
        && SceneManager.Active.Index > SceneManager.IndexOf(LoadingScene.Name)
        && User.GetInput().IsPlaceSeen;

    /// <summary>Starts the game in a scene. With <paramref name="isDebug"/> developers see their panel, and with
    /// <paramref name="step"/> the village begins at that step of its story. A trial is saved apart from the player's
    /// own game.</summary>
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
            // Only the village has a story, so asking for one of its steps always leads there.
            if (scene != LoadingScene.Name)
                scene = HomeScene.Name;
            SceneLoadUtility.SaveScene(HomeScene.Name);
            StoryJump.To(step);
        }
        SceneManager.Load(scene);
    }

    /// <summary>Adds the debug panel to galleries, which have no interface of their own and so no way out.</summary>
    static void OfferWayOut(Scene scene)
    {
        if (UIManager.instance == null && scene.Name != LoadingScene.Name)
            scene.Add(DebugPanel.InGallery());
    }
}
