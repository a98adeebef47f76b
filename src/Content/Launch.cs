using Dunefall.Content.Configuration;
using Dunefall.Content.Home;
using Dunefall.Content.Sounds;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;
using Dunefall.Game.Remote;

namespace Dunefall.Content;

/// Begins the game: opens the data folder, makes all shared settings known and goes to the first scene. Players come
/// through the loading scene, tests and tools straight into the village.
public static class Launch
{
    /// The curtain has opened before the first place of the game.
    public static bool IsWorldSeen => UIManager.GetModule<UITransition>()?.cameraBlackFade.colour.A == 0;

    public static void Begin(string dataFolder, string scene = HomeScene.Name)
    {
        DataFolder.Open(dataFolder);
        PlovexApp.init();
        Settings.Register();
        Texts.Load();
        SoundList.ThinOutCrowds();
        SceneManager.Register(SceneList.All);
        SaveService.Initialize();
        User.Initialization();
        SceneManager.Load(scene);
    }
}
