using System.Linq;
using Dunefall.Content;
using Dunefall.Content.Home;
using Dunefall.Engine.Input;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;
using Xunit;

namespace Dunefall.Map.Tests;

/// <summary>Tests what the player relies on wherever the game starts.</summary>
public sealed class EverySceneTests : OnStage
{
    [Theory]
    [InlineData(HomeScene.Name), InlineData(SceneNames.Map), InlineData(SceneNames.Farm), InlineData(SceneNames.Station)]
    public void A_game_that_starts_in_any_scene_keeps_vibration_off_saves_by_itself_and_reports_money_once(string scene)
    {
        Village.Enter(folder, scene);
        SaveServicePrefs.SetInt("haptic", 0);
        stage.Clock.framesPerSecond = 20;
        stage.Run(2);
        User.GetData().AddMoneys(7, MoneyType.HardCurrency);
        stage.Run(100);
        Assert.Equal(scene, SceneManager.Active.Name);
        Assert.False(HapticDevice.isEnabled);
        Assert.Equal((1, 1), (Count("Auto save complete"), Count("gems earned: 7")));

        int Count(string words) => stage.Told.Count(line => line.Contains(words, StringComparison.Ordinal));
    }

    [Fact]
    public void Developers_can_open_every_scene()
    {
        Launch.Begin(folder, isDebug: true);
        foreach (string scene in SceneList.Names)
        {
            SceneManager.Load(scene);
            stage.Frames(3);
            Assert.Equal(("", scene), (string.Join("\n", stage.Problems), SceneManager.Active.Name));
        }
    }
}
