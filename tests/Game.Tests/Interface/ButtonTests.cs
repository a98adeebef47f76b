using Dunefall.Engine.Interface;
using Dunefall.Game.Interface.Buttons;
using Dunefall.Game.Remote;
using Xunit;

namespace Dunefall.Game.Tests.Interface;

public sealed class ButtonTests : OnStage
{
    readonly Button button = new();
    readonly Image face = new() { sprite = Sprite.Square };
    readonly PerfectButtonAnimation attention;
    readonly ButtonAccessController access;

    public ButtonTests()
    {
        attention = new PerfectButtonAnimation { button = button };
        access = new ButtonAccessController
        {
            button = button, buttonAnimation = attention, disableIfNoInternet = true,
            imagesToSet = [new(face, Sprite.Square, Sprite.Disc)],
        };
        stage.Add(new SceneObject("Button", transform: new RectTransform()) { button, face, attention, access });
    }

    /// <summary>Returns how much the button grows at most within a round of its animation.</summary>
    float Jump()
    {
        float most = 0;
        for (int i = 0; i < 150; i++)
        {
            stage.Frames();
            most = MathF.Max(most, button.transform.LocalScale.X - 1);
        }
        return most;
    }

    [Fact]
    public void A_button_draws_attention_only_while_it_can_be_pressed()
    {
        Assert.InRange(Jump(), 0.05f, 0.2f);
        Assert.InRange(Jump(), 0.05f, 0.2f);
        access.SetButtonState(false);
        Assert.Equal((false, Sprite.Disc), (button.interactable, face.sprite));
        Assert.Equal(Vector3.One, button.transform.LocalScale);
        Assert.Equal(0, Jump());
        access.SetButtonState(true);
        Assert.Equal((true, Sprite.Square), (button.interactable, face.sprite));
        Assert.InRange(Jump(), 0.05f, 0.2f);
    }

    [Fact]
    public void An_unlocked_button_draws_attention_each_time_it_appears()
    {
        access.SetButtonState(false);
        button.sceneObject.SetActive(false);
        access.SetButtonState(true);
        for (int i = 0; i < 2; i++)
        {
            button.sceneObject.SetActive(true);
            Assert.InRange(Jump(), 0.05f, 0.2f);
            button.sceneObject.SetActive(false);
        }
    }

    [Fact]
    public void A_button_that_needs_the_network_stays_locked_without_it()
    {
        Plovex.Play(new StandIn { isOnline = false });
        button.sceneObject.SetActive(false);
        button.sceneObject.SetActive(true);
        Assert.False(button.interactable);
        access.SetButtonState(true);
        Assert.False(button.interactable);
        Plovex.Play(new StandIn());
        access.SetButtonState(true);
        Assert.True(button.interactable);
    }
}
