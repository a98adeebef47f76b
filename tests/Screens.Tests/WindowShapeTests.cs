using System.IO;
using Dunefall.Content;
using Dunefall.Content.Home;
using Dunefall.Content.Interface;
using Dunefall.Content.Loading;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.DevTools;
using Dunefall.Game.Interface;
using Dunefall.Game.Upgrades.Panels;
using Xunit;

namespace Dunefall.Screens.Tests;

/// <summary>Tests that the game can be played in a window of any shape, and that the window may change its shape at any
/// moment.</summary>
public sealed class WindowShapeTests : InStory
{
    [Fact]
    public void No_counter_covers_the_hero_on_a_phone_in_a_nearly_square_window_or_on_a_wide_screen()
    {
        Begin("stall");
        foreach (var (width, height) in new[] { (540, 960), (960, 1010), (1000, 1000), (800, 600), (1280, 720) })
        {
            Screen.Resize(width, height);
            stage.Run(2);
            var hero = Sight.Outline(Sight.Person(player.Hero.transform.Position));
            foreach (ref readonly var part in CanvasRunner.Elements)
                if (part is { IsSeen: true, Canvas.isInWorld: false, Graphic: { } graphic })
                    Assert.False(Ui.AreaOnScreen(graphic.Rect).Meets(hero),
                        $"{graphic.sceneObject.Path} at {width}x{height}");
        }
    }

    /// <summary>The window is turned upright while the game loads, shows news about a better building, or shows the
    /// developers' panel.</summary>
    [Theory]
    [InlineData("loading"), InlineData("news"), InlineData("panel")]
    public void Everything_lies_in_a_turned_window_as_if_the_game_had_started_in_that_shape(string what)
    {
        var turned = Look(1280, 720);
        var upright = Look(540, 960);
        Assert.NotEmpty(upright);
        Assert.Equal(upright, turned);

        string[] Look(int width, int height)
        {
            Directory.Delete(folder, recursive: true);
            ProcessState.Reset();
            Screen.Resize(width, height);
            Launch.Begin(folder, what == "loading" ? LoadingScene.Name : HomeScene.Name, isDebug: true);
            stage.Frames(2);
            if (what == "news")
                UIManager.GetModule<UP_Popup>()!
                    .Announce(Panel("Water Basin Rings").Holder!.GetPopupInfo(), 0, UpgradePopup.Line).begin();
            if (what == "panel")
                UIManager.GetModule<UIDebug>()!.ShowButtonsPanel();
            stage.Frames(2);
            Screen.Resize(540, 960);
            stage.Run(what == "news" ? 2 : 0.1);
            var parts = new List<string>();
            foreach (ref readonly var part in CanvasRunner.Elements)
                if (part is { Canvas.isInWorld: false, Graphic: { Rect: var rect } })
                    parts.Add($"{rect.sceneObject.Path} {Ui.AreaOnScreen(rect).Min:0} {rect.Size:0}");
            return [.. parts];
        }
    }
}
