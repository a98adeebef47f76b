using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Interface.Start;
using Dunefall.Game.Remote;
using Xunit;

namespace Dunefall.Game.Tests.Interface;

public sealed class LoadingTests : OnStage
{
    readonly Slider bar = new();

    public LoadingTests()
    {
        SceneManager.Register(
            new SceneBlueprint("Loading", () => [new SceneObject { new Loading { loadingSlider = bar }, bar }]),
            new SceneBlueprint("Home", static () => []),
            new SceneBlueprint("Ranch", static () => []),
            new SceneBlueprint("Ruin", static () => throw new InvalidOperationException("nothing is left of it")));
        SaveService.SetGlobalConfig(new GlobalSaveConfig { Save = new GlobalSave() });
    }

    [Theory]
    [InlineData("", "Home")]
    [InlineData("Ranch", "Ranch")]
    [InlineData("ranch", "Home")]
    [InlineData("Moon", "Home")]
    [InlineData("Loading", "Home")]
    public void The_game_continues_in_the_scene_where_the_player_left_it(string left, string next)
    {
        SaveServicePrefs.SetString("Load_Scene", left);
        Load(new StandIn { secondsToStart = 0 });
        Assert.Equal(next, SceneManager.Active.Name);
    }

    [Fact]
    public void A_saved_scene_that_can_no_longer_be_built_leads_home_instead()
    {
        SaveServicePrefs.SetString("Load_Scene", "Ruin");
        Load(new StandIn { secondsToStart = 0 });
        Assert.Equal("Home", SceneManager.Active.Name);
        Assert.Contains("nothing is left of it", Assert.Single(stage.Problems));
    }

    /// <summary>Filling half of the bar takes half a second.</summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(3.5f, 4)]
    [InlineData(1000, 6)]
    public void Loading_waits_for_slow_services_but_at_most_five_seconds(float secondsToStart, float seconds) =>
        Assert.Equal(seconds, Load(new StandIn { secondsToStart = secondsToStart }), 0.2f);

    [Fact]
    public void The_game_begins_even_without_a_network() =>
        Assert.Equal(6, Load(new StandIn { isOnline = false }), 0.2f);

    float Load(StandIn services)
    {
        Plovex.Play(services);
        SceneManager.Load("Loading");
        stage.Frames();
        double start = GameTime.time;
        float before = 0;
        while (SceneManager.Active.Name == "Loading" && GameTime.time < start + 20)
        {
            Assert.InRange(bar.Value, before, 1);
            before = bar.Value;
            stage.Frames();
        }
        Assert.Equal(1, before);
        return (float)(GameTime.time - start);
    }
}
