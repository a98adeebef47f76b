using Dunefall.Content.Configuration;
using Dunefall.Content.Home;
using Dunefall.Content.Sounds;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Save;
using Dunefall.Game.Core.UserLayer;
using Dunefall.Game.Remote;

namespace Dunefall.Content;

/// Begins the game: opens the data folder, makes all shared settings known and goes to the first scene.
public static class Launch
{
    public static void Begin(string dataFolder)
    {
        DataFolder.Open(dataFolder);
        PlovexApp.init();
        Settings.Register();
        Texts.Load();
        SoundList.ThinOutCrowds();
        SceneManager.Register(SceneList.All);
        SaveService.Initialize();
        User.Initialization();
        SceneManager.Load(HomeScene.Name);
    }
}
