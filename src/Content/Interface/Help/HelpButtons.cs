using Dunefall.Engine.Interface;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Monetisation.Buttons;
using Dunefall.Game.Upgrades.Missing;
using Dunefall.Game.Upgrades.Skips;
using Dunefall.Game.Upgrades.Timers;

namespace Dunefall.Content.Interface.Help;

/// <summary>Composes buttons that open help where something is missing or takes time.</summary>
static class HelpButtons
{
    /// <summary>Composes a button with a plus and the missing thing.</summary>
    public static SceneObject Get(Anchor anchor, Vector2 at, Vector2 size, float textSize,
        out GetResourceTransitionButton help)
    {
        var thing = new Image { sprite = Sprite.Icon("i_wood"), keepsAspect = true };
        var face = RoundButton.Compose("Get", anchor, at, size, ButtonKind.System, new Button(), textSize,
            new Image { sprite = Sprite.Pictogram("plus") },
            thing);
        help = new GetResourceTransitionButton { resourceIcon = thing };
        face.Add(help);
        face.SetActive(false);
        return face;
    }

    /// <summary>Composes a button that offers ways to end a wait and shows what that costs in gems. The button is
    /// narrower than its parent by <paramref name="narrower"/>. The timer shows and hides it.</summary>
    public static SceneObject Skip(float height, float narrower, float textSize, ProcessTimer timer,
        Func<SkipButtonTransition.Product?> product)
    {
        var button = new Button();
        var price = new Label();
        var gem = new Image { sprite = Sprite.Icon("i_gem") };
        var gems = new GemsButtonController { type = GemsButtonController.Type.Skip, gemsCount = price };
        var face = RoundButton.Compose("Button", Anchor.FillTop, default, new Vector2(-narrower, height),
            ButtonKind.Confirm,
            button,
            textSize,
            new Image { sprite = Sprite.Pictogram("skip") },
            gem,
            price);
        gems.animation = RoundButton.AddAttention(face);
        var group = Ui.Object("Skip", Anchor.FillTop, new Vector2(0, height), default, gems, face,
            new SkipButtonTransition
            {
                timer = timer, product = product, transitionButton = button, gemsButtonController = gems,
                price = [gem, price],
            });
        timer.skipButtonGroup = group;
        group.SetActive(false);
        return group;
    }
}
