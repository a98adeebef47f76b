/*
 * Checks two transitions that cover the screen: UITransition, which fades a black image in and
 * out, and CutsceneFrameTransition, which slides two bars in from above and below. Both tests
 * build a small interface, start a transition, stop at chosen moments and compare colour or
 * position. The fade test also covers stopped game time and fades that are killed.
 */
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Xunit;

namespace Dunefall.Game.Tests.Interface;

public sealed class TransitionTests : OnStage
{
    [Fact]
    public void The_screen_fades_to_black_and_back()
    {
        var black = new Image { colour = Colour.Clear };
        var icon = new Image();
        SceneObject logo = Ui.Object("Logo", Anchor.Centre, default, default, icon);
        SceneObject back = Ui.Object("Back", Anchor.Centre);
        var curtain = new UITransition
        {
            cameraBlackFade = black, brandIcon = icon, brandGroup = (RectTransform)logo.transform,
            brandBackground = (RectTransform)back.transform,
        };
        stage.Add(Ui.OnScreen(
            "Interface",
            new UIManager(),
            Ui.Object("Curtain", Anchor.Fill, default, default, curtain, black, logo, back),
            Ui.Object("Screen", Anchor.Fill, default, default, new Image())));

        string heard = "";
        GameTime.timeScale = 0;
        // With game time stopped this fade makes no progress. It has to be killed before the next
        // one, and its callback must not be called.
        curtain.FadeIn(0.2f, 0.1f, onComplete: () => heard += "never ");
        stage.Run(1);
        Assert.Equal(0, black.colour.A);
        curtain.KillFadeTween();
        curtain.FadeIn(0.2f, 0.1f, ignoreTimescale: true, () => heard += "dark ");
        // A delay of 0.1 s and a fade of 0.2 s end after 0.3 s.
        stage.Run(0.35);
        Assert.Equal((1, "dark "), (black.colour.A, heard));
        // The other screen was added after the curtain, yet the last element in the list belongs
        // to the curtain. It must have moved to the front to cover the rest.
        Assert.True(CanvasRunner.Elements[^1].Graphic!.transform.IsBelow(curtain.transform));

        GameTime.timeScale = 1;
        black.colour = Colour.Clear;
        curtain.FadeOut(0.2f, 0.3f, onComplete: () => heard += "bright ");
        // The image was set to clear just before, so FadeOut itself makes it black. It stays black
        // for the delay of 0.3 s and is clear after 0.5 s.
        stage.Run(0.2);
        Assert.Equal(Colour.Black, black.colour);
        stage.Run(0.35);
        Assert.Equal((0, "dark bright "), (black.colour.A, heard));
        curtain.FadeIn(0.4f, 0, onComplete: () => heard += "never");
        // Killed halfway, the image keeps the shade it has reached and the callback stays silent.
        stage.Run(0.2);
        curtain.KillFadeTween();
        stage.Run(0.5);
        Assert.InRange(black.colour.A, 0.3f, 0.9f);
        Assert.Equal("dark bright ", heard);
    }

    [Fact]
    public void The_dark_bars_of_a_story_slide_in_and_out_and_hide_signs_in_the_world()
    {
        Camera eye = new();
        Camera signs = new();
        stage.Add(new SceneObject("Cameras")
        {
            new CameraHandler
            {
                mainCamera = eye, uiCamera = eye, worldUICamera = signs, mainCameraFollower = new TransformFollower()
            },
        });
        var group = new CanvasGroup();
        SceneObject up = Ui.Object("Up", Anchor.FillTop, new(0, 100), new(0, 5));
        SceneObject down = Ui.Object("Down", Anchor.FillBottom, new(0, 100));
        // The second value is the height from which a bar slides in: 150 for the upper one, -150
        // for the lower one. Their places at rest are 5 and 0.
        CutsceneFrameTransition.Frame Frame(SceneObject bar, float hidden) =>
            new() { frame = (RectTransform)bar.transform, localPosToAnimate = hidden };
        // The registry must be on the stage, as the test gets the transition from it.
        stage.Add(new SceneObject("Registry") { new DiNodeExternal() });
        stage.Add(Ui.OnScreen("Interface", new CutsceneFrameTransition
        {
            framesCanvas = group, upFrame = Frame(up, 150), downFrame = Frame(down, -150)
        },
            Ui.Object("Bars", Anchor.Fill, default, default, group, up, down)));
        var bars = DiNodeExternal.Get<CutsceneFrameTransition>()!;
        float Height(SceneObject bar) => ((RectTransform)bar.transform).anchoredPosition.Y;

        group.sceneObject.SetActive(false);
        bars.ShowFrames(enableAnimation: true);
        // Showing switches the group on and moves the bars to their hidden heights at once, before
        // time passes.
        Assert.Equal((150, -150, true), (Height(up), Height(down), group.sceneObject.IsActive));
        stage.Run(0.55);
        Assert.Equal((5, 0, false), (Height(up), Height(down), signs.Enabled));
        bars.HideFrames();
        // The camera for signs in the world is back before the bars are gone; the group is
        // switched off only when they have arrived.
        stage.Run(0.9);
        Assert.Equal((true, true), (group.sceneObject.IsActive, signs.Enabled));
        stage.Run(0.2);
        // Each bar leaves by 200 from its place at rest: 5 + 200 and 0 - 200.
        Assert.Equal((205, -200, false), (Height(up), Height(down), group.sceneObject.IsActive));
        bars.ShowFrames();
        // Without animation the bars stand at rest at once. Those places must have been
        // remembered, since the bars were last at 205 and -200.
        Assert.Equal((5, 0), (Height(up), Height(down)));
    }
}
