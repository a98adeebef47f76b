using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Xunit;

namespace Dunefall.Screens.Tests;

/// <summary>Tests that the game can be played in a window of any shape, and that the window may change its shape at any
/// moment.</summary>
public sealed class WindowShapeTests : InStory
{
    /// <summary>Sizes of phones, of nearly square windows and of wide ones.</summary>
    [Theory]
    [InlineData(540, 960), InlineData(960, 1010), InlineData(1000, 1000), InlineData(800, 600), InlineData(1280, 720)]
    public void No_counter_covers_the_hero(int width, int height)
    {
        Begin("stall");
        Screen.Resize(width, height);
        stage.Run(2);
        var hero = Sight.Outline(Sight.Person(player.Hero.transform.Position));
        foreach (ref readonly var part in CanvasRunner.Elements)
            if (part is { IsSeen: true, Canvas.isInWorld: false, Graphic: { } graphic })
                Assert.False(Ui.AreaOnScreen(graphic.Rect).Meets(hero), graphic.sceneObject.Path);
        Screen.Resize(1280, 720);
    }
}
