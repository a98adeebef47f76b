/*
 * Checks popups on a simulated stage, where time moves only as a test calls stage.Run or
 * stage.Frames. The constructor puts a camera and a PopupsController with three templates on the
 * stage. Tests then ask the controller for a popup by type or by template name, let time pass and
 * look at its fading, reuse, place and size. The last test leaves the controller alone and drives
 * a UIPopupsParent, which opens windows in turn.
 */
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Popups;
using Xunit;

namespace Dunefall.Game.Tests.Interface;

public sealed class PopupTests : OnStage
{
    static readonly Sprite wood = Sprite.Icon("i_wood");
    static readonly Sprite stone = Sprite.Icon("i_stone");

    /// <summary>
    /// Two templates make a TextPopup, so a request by type alone and one for "Level" can give
    /// different popups. None makes an IconPopup, and the first test relies on that.
    /// </summary>
    readonly PopupsController popups = new()
    {
        availablePopups = [Text("Lock"), Text("Level"),
            new Template("Gain", () => Holding(new CountIconPopup { text = new(), text2 = new(), image = new() }))],
    };

    public PopupTests()
    {
        var follower = new TransformFollower();
        var eye = new Camera();
        // One camera takes the main, interface and world roles. Its place at (0, 10, -10) enters
        // the expected direction in the test of popups in the world.
        stage.Add(new SceneObject("Eye", at: new Vector3(0, 10, -10))
        {
            eye,
            follower,
            new CameraHandler { mainCamera = eye, mainCameraFollower = follower, uiCamera = eye, worldUICamera = eye },
        });
        stage.Add(
            Ui.OnScreen("Interface", new UIManager(), Ui.Object("Popups", Anchor.Fill, default, default, popups)));
    }

    static Template Text(string name) => new(name, () => Holding(new TextPopup { text = new(), text2 = new() }));
    static SceneObject Holding(Popup popup) => Ui.Object("", Anchor.Centre, new(10), default, popup);

    [Fact]
    public void A_popup_fades_out_and_can_be_shown_again_even_while_the_game_is_paused()
    {
        // Game time stands still from here on, so showing and fading must run on time that ignores
        // the scale.
        GameTime.timeScale = 0;
        var first = popups.RunPopup<TextPopup>("Level", 1, Vector2.One)!;
        int closed = 0;
        first.onClose += _ => closed++;
        // The popup is asked for 1 second: opaque after 0.9 s, half faded but still counted as
        // running after 1.1 s, inactive and closed after 1.3 s.
        stage.Run(0.9);
        Assert.Equal(1, first.group.alpha);
        stage.Run(0.2);
        Assert.InRange(first.group.alpha, 0.1f, 0.9f);
        Assert.True(popups.isPopupRunning<TextPopup>());
        stage.Run(0.2);
        Assert.Equal((false, false, 1), (first.sceneObject.IsActive, popups.isPopupRunning<TextPopup>(), closed));

        Assert.NotSame(first, popups.RunPopup<TextPopup>(1, Vector2.One));
        Assert.Same(first, popups.RunPopup<TextPopup>("Level", 1, Vector2.One));
        // The count stays at 1 after this second closing, so a handler added to onClose serves one
        // showing and must be added again for the next.
        popups.ClosePopup(first, instantly: true);
        Assert.Equal((false, 1), (first.sceneObject.IsActive, closed));
        Assert.Null(popups.RunPopup<IconPopup>(1, Vector2.One));
        Assert.Contains("no avaialable popup of this type", Assert.Single(stage.Problems));
    }

    [Fact]
    public void Gains_of_one_kind_add_up_in_the_popup_that_is_still_shown()
    {
        var shown = new List<CountIconPopup>();
        CountIconPopup Gain(Sprite icon, int count)
        {
            // Only a popup that is still active and carries the same icon may be reused. Without
            // the test for the icon, stone would be added to the count of wood.
            var popup = PopupExtensions.RunWithReuse<CountIconPopup>(0.75f, Vector2.One, popups, shown,
                p => p.sceneObject.IsActive && p.image.sprite == icon)!;
            shown.Add(popup);
            return popup.SetSprite(icon).SetCountValue(count, 1, icon).SetAnimation(PopupAnimation.Up, 35)
                .SetPositionData(PopupSpace.CanvasSpace,
                    new Vector3(75 * CountIconPopup.GetIndexOfCountData(icon), 0, 0));
        }

        var logs = Gain(wood, 2);
        stage.Run(0.5);
        // An even climb of 35 in 0.75 s would have reached about 23 after 0.5 s.
        Assert.InRange(logs.rectTransform.anchoredPosition.Y, 20, 27);
        Assert.Same(logs, Gain(wood, 3));
        var stones = Gain(stone, 1);
        Assert.Equal(("+5", "+1", 75), (logs.text.text, stones.text.text, stones.rectTransform.anchoredPosition.X));
        // The first gain began 1.2 s ago, longer than its 0.75 s. The popup is still opaque
        // because the second gain, 0.7 s ago, started its time anew.
        stage.Run(0.7);
        Assert.Equal(1, logs.group.alpha);
        stage.Run(1);
        Assert.False(popups.isPopupRunning<CountIconPopup>());
        // The sum ends with the popup: a gain that comes after it has closed shows +4, not +9.
        Assert.Equal("+4", Gain(wood, 4).text.text);
    }

    [Fact]
    public void A_popup_in_the_world_faces_the_camera_and_may_disappear_with_its_parent()
    {
        var rock = stage.Add(new SceneObject("Rock", at: new Vector3(3, 0, 0)));
        var popup = popups.RunPopup<TextPopup>("Lock", 1, new Vector2(0.01f))!.SetText("lvl 2", 32).SetPositionData(
            PopupSpace.WorldSpace, new Vector3(3, 2, 0), rock.transform);
        Assert.Equal((new Vector3(3, 2, 0), new Vector3(0.01f, 0.01f, 1)),
            (popup.transform.Position, popup.transform.Scale));
        // The popup at (3, 2, 0) minus the camera at (0, 10, -10) gives (3, -8, 10): forward
        // points away from the camera.
        Assert.Equal(1, Vector3.Dot(popup.transform.Forward, Vector3.Normalize(new Vector3(3, -8, 10))), 1e-4f);
        rock.Destroy();
        stage.Frames();
        Assert.False(popups.isPopupRunning<TextPopup>());
        // The popup went with the rock, so the controller must not offer the destroyed one for
        // this request.
        Assert.NotNull(popups.RunPopup<TextPopup>("Lock", 1, Vector2.One));

        var again =
            popups.RunPopup<TextPopup>("Level", 1, new Vector2(0.01f))!.SetPositionData(PopupSpace.WorldSpace, default);
        // After 1.5 s the showing of 1 s and its fade are over. The next showing on the canvas
        // must not keep the scale of 0.01 from the world.
        stage.Run(1.5);
        again = popups.RunPopup<TextPopup>("Level", 1, Vector2.One)!.SetPositionData(PopupSpace.CanvasSpace,
            new Vector3(5, 6, 0));
        Assert.Equal((new Vector2(5, 6), Vector3.One),
            (again.rectTransform.anchoredPosition, again.transform.LocalScale));
        Assert.Empty(stage.Problems);
    }

    sealed class Window : UIElement;

    [Fact]
    public void Windows_open_one_after_the_other()
    {
        var window = new Window();
        var line = new UIPopupsParent();
        stage.Add(Ui.Object("Windows", Anchor.Fill, default, default, line,
            Ui.Object("Window", Anchor.Fill, default, default, window)));
        window.sceneObject.SetActive(false);
        string heard = "";
        line.Show<Window>(w => { heard += "first "; w.sceneObject.SetActive(true); });
        // This callback opens nothing, so the line is free again at once and the waiting callback
        // can follow.
        line.Show<Window>(w => heard += "second ");
        line.WaitForAllPopupsToClose(() => heard += "quiet ");
        stage.Frames(3);
        Assert.Equal("first ", heard);
        window.sceneObject.SetActive(false);
        stage.Frames(4);
        Assert.Equal("first second quiet ", heard);
        // An announced popup holds back the callback for 0.5 s although no window is open: silent
        // after 0.4 s, called by 0.6 s.
        line.ExpectedToOpenPopup(0.5f);
        line.WaitForAllPopupsToClose(() => heard += "again");
        stage.Run(0.4);
        Assert.Equal("first second quiet ", heard);
        stage.Run(0.2);
        Assert.Equal("first second quiet again", heard);
    }
}
