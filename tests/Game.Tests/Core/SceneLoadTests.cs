using System.Linq;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Expeditions.Screens;
using Xunit;

namespace Dunefall.Game.Tests.Core;

public sealed class SceneLoadTests : OnStage
{
    public SceneLoadTests() =>
        SceneManager.Register(
            [.. new[] { "A", "Preload", "B", "C" }.Select(static name => new SceneBlueprint(name, static () => []))]);

    [Theory]
    [InlineData("A", "B", "C")]
    [InlineData("B", "C", "C")]
    [InlineData("C", "A", "B")]
    public void The_list_of_scenes_is_a_ring_that_skips_the_preload_scene(string from, string next, string previous)
    {
        string Go(Action step)
        {
            SceneLoadUtility.LoadScene(from);
            stage.Frames();
            step();
            stage.Frames();
            return SceneLoadUtility.GetSceneName();
        }
        Assert.Equal((next, previous), (Go(SceneLoadUtility.LoadNextScene), Go(SceneLoadUtility.LoadLastScene)));
        Assert.Equal(from, Go(SceneLoadUtility.RestartScene));
    }

    [Fact]
    public void The_preloaded_loading_scene_waits_until_it_is_needed()
    {
        SceneLoadUtility.LoadScene("C");
        stage.Frames();
        SceneLoadUtility.PreloadLoadingScreen();
        stage.Frames(5);
        Assert.Equal("C", SceneLoadUtility.GetSceneName());
        SceneLoadUtility.LoadLoadingScreen("B");
        stage.Frames();
        Assert.Equal("A", SceneLoadUtility.GetSceneName());
    }

    [Fact]
    public void A_player_whose_travel_is_called_off_stays_where_he_is_also_after_a_restart()
    {
        SaveService.SetGlobalConfig(new GlobalSaveConfig { Save = new GlobalSave() });
        SceneLoadUtility.LoadScene("B");
        stage.Frames();
        var screen = stage.Add(new LoadingScreenToScene
        {
            content = new SceneObject("Cover", active: false), curtain = new CanvasGroup(),
            slider = new Slider(), sliderBack = new Slider(),
        });
        screen.SetAsyncOperation("C", WayIn.Entrance);
        SceneLoadUtility.SaveScene();
        screen.ResetAsync();
        Assert.False(screen.IsTravelling);
        Assert.Equal(("B", (int)WayIn.WhereHeStood),
            (SceneLoadUtility.GetSavedSceneName(), Preferences.GetInt(SceneLoadUtility.ExitSaveKey)));
    }
}
