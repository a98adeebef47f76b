using System.Numerics;
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface.Buttons;
using Dunefall.Testing;
using Xunit;
using static Dunefall.Game.Interface.Buttons.PressedByKeys;

namespace Dunefall.Game.Tests.Interface;

/// <summary>In the world Enter means one thing.</summary>
public sealed class EnterKeyTests : OnStage
{
    string pressed = "";

    public EnterKeyTests()
    {
        var hero = stage.Add(new SceneObject("Hero"));
        stage.Add(new SceneObject("Registry") { new DiNodeExternal { references = [new(hero, "player-go")] } });
        stage.Add(new EnterKey());
    }

    /// <summary>Whichever came first.</summary>
    [Theory]
    [InlineData(Urgency.Offer, 1, Urgency.Offer, 2, "a"), InlineData(Urgency.Offer, 2, Urgency.Offer, 1, "b")]
    [InlineData(Urgency.Price, 1, Urgency.Game, 2, "b"), InlineData(Urgency.Price, 2, Urgency.Offer, 1, "a"),
        InlineData(Urgency.Wish, 1, Urgency.Offer, 2, "b")]
    [InlineData(Urgency.Talk, 1, Urgency.Offer, 2, "b"), InlineData(Urgency.Talk, 1, Urgency.Wish, 2, "b")]
    [InlineData(Urgency.Talk, 1, Urgency.Talk, 2, "a")]
    [InlineData(Urgency.None, 1, Urgency.Wish, 2, "b"), InlineData(Urgency.None, 1, Urgency.Offer, 6, "")]
    public void It_presses_what_is_most_urgent_and_of_equals_the_nearest(Urgency a, float toA, Urgency b, float toB,
        string expected)
    {
        var things = new[] { Add("a", a, toA), Add("b", b, toB) };
        Press();
        Assert.Equal(expected, pressed);
        Assert.All(things, one => Assert.Equal(one.sceneObject.name == expected, one.IsChosen));
    }

    [Fact]
    public void Whoever_leaves_a_screen_with_it_presses_nothing_else()
    {
        Add("behind", Urgency.Offer, 1);
        var close = new Button();
        var keys = new KeyFocus();
        var window = stage.Add(Ui.OnScreen("Window", keys,
            Ui.Object("Close", Anchor.Centre, new Vector2(100), default, close, new Image())));
        close.onClick += () => window.SetActive(false);
        stage.Frames(3);
        Press();
        Assert.Equal(("", false), (pressed, window.ActiveSelf));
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
