using Dunefall.Engine.Running;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface.Start;
using Dunefall.Game.Tests.Core.Save;
using Xunit;

namespace Dunefall.Game.Tests.Interface;

public sealed class AppInitTests : OnStage
{
    [Fact]
    public void A_pause_stops_time_and_a_victory_pays_the_coins_of_the_level()
    {
        new SavedGame(folder, () => [new SceneObject { new AppInit() }]).Start();
        var session = User.GetSession();
        var data = User.GetData();
        var input = User.GetInput();
        Assert.Same(data, DiNodeExternal.Get<UserData>("user"));
        session.RunGame();
        session.PauseGame();
        Assert.Equal(0, GameTime.timeScale);
        session.ResumeGame();
        Assert.Equal((1, true), (GameTime.timeScale, input.inputEnabled));

        data.AddMoneys(10, MoneyType.SoftCurrency, sessionMoneys: true);
        session.Win();
        Assert.Equal((10, false), (SaveServicePrefs.GetInt("Cap_value"), input.inputEnabled));
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void A_scene_after_a_paused_one_runs_at_normal_speed_and_the_application_starts_only_once()
    {
        int starts = 0;
        new SavedGame(folder, () =>
        {
            AppInit.OnAppStarted += () => starts++;
            return [new SceneObject { new AppInit() }];
        }).Start();
        User.GetSession().PauseGame();
        SceneManager.Load("Home");
        stage.Frames(2);
        Assert.Equal((1, 1), (starts, GameTime.timeScale));
    }
}
