/*
 * Checks when the progress bar of a rock shows itself under each HideType. One test takes the rock
 * through four stages, whole, hit, hit again and felled, and compares the visibility after each
 * with its row. The order matters, since the bar may depend on the time since the last change.
 */
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Player.Mining;
using Xunit;
using static Dunefall.Game.Player.Mining.ProgressBarObserver;

namespace Dunefall.Game.Tests.Player;

public sealed class ProgressBarTests : OnStage
{
    /// <summary>Each row says whether the bar is visible at first, after a hit, after another hit just before the bar
    /// would have hidden, and when nothing is left.</summary>
    [Theory]
    [InlineData(HideType.None, true, true, true, true)]
    [InlineData(HideType.HideIfZero, true, true, true, false)]
    [InlineData(HideType.HideIfOne, false, true, true, true)]
    [InlineData(HideType.HideIfZeroOrOne, false, true, true, false)]
    [InlineData(HideType.ShowIfChanged, false, true, true, false)]
    public void A_progress_bar_is_visible_when_it_has_something_to_tell(HideType hideType, bool whole, bool hit,
        bool hitAgain, bool felled)
    {
        var main = new Camera();
        var screen = new Camera();
        var world = new Camera();
        var follower = new TransformFollower();
        stage.Add(new SceneObject("Rig")
        {
            new CameraHandler
            {
                // Supplies the handler with all its cameras before the bar enters the stage.
                mainCameraFollower = follower, mainCamera = main, uiCamera = screen, worldUICamera = world
            },
            new SceneObject("Main") { main, follower },
            new SceneObject("UI") { screen }, new SceneObject("World UI") { world },
        });
        var rock = Rock.Compose();
        stage.Add(rock.sceneObject);
        var bar = new CanvasGroup();
        var number = new Label();
        stage.Add(new SceneObject("Progress")
        {
            new ProgressBarObserver { progressBarValue = rock, parent = bar, valueText = number, hideType = hideType },
            new SceneObject("Bar") { bar, number },
        });
        stage.Run(0.5);
        Assert.Equal(whole, bar.sceneObject.IsActive);
        // Of 10 health, 3.75 are left, hence the text 37.5.
        rock.Strike(6.25f);
        stage.Run(2.05);
        Assert.Equal((hit, "37.5"), (bar.sceneObject.IsActive, number.text));
        rock.Strike(1);
        // By now 2.55 seconds have passed since the first hit, so ShowIfChanged passes only if the
        // second hit restarts the waiting time.
        stage.Run(0.5);
        Assert.Equal(hitAgain, bar.sceneObject.IsActive);
        // More than the rock has left, so it ends at zero.
        rock.Strike(99);
        stage.Run(0.5);
        Assert.Equal(felled, bar.sceneObject.IsActive);
    }
}
