using Dunefall.Content;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Expeditions.Screens;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Screens;
using Dunefall.Game.Player.View;
using Xunit;

namespace Dunefall.Screens.Tests;

/// <summary>Tests the hint that tells the player to open the map, once the first journey is possible.</summary>
public sealed class MapHintTests : InStory
{
    const string Hint = "Map Hint";

    /// <summary>Time in which the hint can be read, and a little more.</summary>
    const double SecondsToRead = 10;

    static bool IsHintSeen
    {
        get
        {
            foreach (ref readonly var one in CanvasRunner.Elements)
                if (one.IsSeen && one.Graphic!.transform.IsBelow(Find(Hint).transform))
                    return true;
            return false;
        }
    }

    void BeginRoad(int width = 1280, int height = 720)
    {
        Begin("road");
        Screen.Resize(width, height);
        stage.RunUntil(static () => IsHintSeen && !CameraHandler.IsAway, seconds: 12);
    }

    [Theory]
    [InlineData(1280, 720), InlineData(540, 960)]
    public void The_hint_gives_way_to_a_price_and_returns(int width, int height)
    {
        BeginRoad(width, height);
        var place = player.Hero.transform.Position;
        Go(Panel("Glassworks").transform.Position);
        stage.Run(SecondsToRead);
        Assert.False(IsHintSeen);
        Go(place);
        stage.RunUntil(static () => IsHintSeen, seconds: 3);
    }

    [Theory]
    [InlineData("settings"), InlineData("flight"), InlineData("way out")]
    public void The_hint_is_hidden_while_the_player_reads_a_window_or_watches_a_scene(string what)
    {
        BeginRoad();
        if (what == "settings")
            UIManager.GetModule<UISettings>()!.Show();
        else if (what == "flight")
            CameraStaticService.ShowTutorCamera(Find("Tree of Life").transform);
        else
            UIManager.GetModule<UIGame>()!.Hide();
        stage.Run(0.5);
        Assert.False(IsHintSeen);
    }

    [Fact]
    public void The_hint_ends_once_the_player_has_had_time_to_read_it()
    {
        BeginRoad();
        stage.Run(SecondsToRead);
        Assert.False(IsHintSeen);
    }

    [Fact]
    public void The_hint_does_not_return_once_the_player_has_opened_the_map()
    {
        BeginRoad();
        UIManager.GetModule<UIExpedition>()!.OnShowClick();
        stage.RunUntil(static () => SceneManager.Active.Name == SceneNames.Map && Launch.IsWorldSeen, seconds: 20);
        stage.Run(2);
        UIManager.GetModule<UIExpedition>()!.OnHomeClick();
        stage.RunUntil(static () => SceneManager.Active.Name == SceneNames.Home && Launch.IsWorldSeen, seconds: 20);
        for (int i = 0; i < 50; i++)
        {
            stage.Run(0.1);
            Assert.False(IsHintSeen);
        }
        Restart();
        stage.Run(4);
        Assert.False(IsHintSeen);
    }
}
