using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface.Buttons;
using Xunit;
using static Dunefall.Game.Interface.Buttons.PressedByKeys;

namespace Dunefall.Game.Tests.Interface;

public sealed class EnterKeyTests : OnStage
{
    string pressed = "";

    public EnterKeyTests()
    {
        var hero = stage.Add(new SceneObject("Hero"));
        stage.Add(new SceneObject("Registry") { new DiNodeExternal { references = [new(hero, "player-go")] } });
        stage.Add(new EnterKey());
    }

    /// <summary>The order in which the two things were added doesn't matter. Distances from the hero are in
    /// metres.</summary>
    [Theory]
    [InlineData(Urgency.Offer, 1, Urgency.Offer, 2, "a"), InlineData(Urgency.Offer, 2, Urgency.Offer, 1, "b")]
    [InlineData(Urgency.Price, 1, Urgency.Game, 2, "b"), InlineData(Urgency.Price, 2, Urgency.Offer, 1, "a"),
        InlineData(Urgency.Wish, 1, Urgency.Offer, 2, "b")]
    [InlineData(Urgency.Talk, 1, Urgency.Offer, 2, "b"), InlineData(Urgency.Talk, 1, Urgency.Wish, 2, "b")]
    [InlineData(Urgency.Talk, 1, Urgency.Talk, 2, "a")]
    [InlineData(Urgency.None, 1, Urgency.Wish, 2, "b"), InlineData(Urgency.None, 1, Urgency.Offer, 6, "")]
    public void Enter_presses_the_most_urgent_thing_or_the_nearest_of_equally_urgent_ones(
        Urgency a, float toA, Urgency b, float toB, string expected)
    {
        var things = new[] { Add("a", a, toA), Add("b", b, toB) };
        Press();
        Assert.Equal(expected, pressed);
        Assert.All(things, one => Assert.Equal(one.sceneObject.name == expected, one.IsChosen));
    }

    [Fact]
    public void The_presses_of_Enter_that_close_a_screen_press_nothing_in_the_world()
    {
        Add("behind", Urgency.Offer, 1);
        var close = new Button();
        var keys = new KeyFocus();
        var window = stage.Add(Ui.OnScreen("Window", keys,
            Ui.Object("Close", Anchor.Centre, new Vector2(100), default, close, new Image())));
        close.onClick += () => window.SetActive(false);
        stage.Run(0.5);
        Press();
        Assert.Equal(("", false), (pressed, window.ActiveSelf));
        Press();
        Assert.Equal("", pressed);
        stage.Run(0.5);
        Press();
        Assert.Equal("behind", pressed);
    }

    PressedByKeys Add(string name, Urgency urgency, float away)
    {
        var one = new PressedByKeys { urgency = () => urgency, reach = 5, press = () => pressed += name };
        stage.Add(new SceneObject(name, new Vector3(away, 2, 0)) { one });
        return one;
    }

    void Press()
    {
        stage.Frames(2);
        Touches.Script.PressKey(MenuKey.Confirm);
        stage.Frames(2);
    }
}
