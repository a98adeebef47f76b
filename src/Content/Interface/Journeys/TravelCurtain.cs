using Dunefall.Content.Loading;
using Dunefall.Engine.Interface;
using Dunefall.Game.Expeditions.Screens;
using Dunefall.Game.Interface.Widgets;

namespace Dunefall.Content.Interface.Journeys;

/// <summary>Composes the screen on the way to another scene: a desert passes by until the scene has loaded.</summary>
static class TravelCurtain
{
    public static SceneObject Compose()
    {
        var curtain = new CanvasGroup();
        var fill = new Image { fillAmount = 0 };
        var glow = new Image
        {
            sprite = Sprite.Disc, fill = FillMethod.FromLeft, colour = Palette.White(0.25f), fillAmount = 0,
        };
        Slider front = new() { fill = fill, interactable = false };
        Slider back = new() { fill = glow, interactable = false };
        var bar = ProgressBar.Compose("Bar", Anchor.Bottom, new Vector2(620, 46), new Vector2(0, 90), fill,
            Palette.Gold, Palette.GoldLip);
        var ahead = Ui.Object("Ahead", Anchor.Fill, new Vector2(-10), default, back, glow);
        bar.Add(ahead);
        ahead.transform.SiblingIndex = 1;
        var content = GameInterface.Screen("Desert",
            curtain, front, new Image { colour = Colour.Hex("#FFDCB8"), isTouchTarget = true },
            Desert.Compose(front), bar);
        content.SetActive(false);
        return GameInterface.Screen(
            "Travelling",
            new LoadingScreenToScene { content = content, curtain = curtain, slider = front, sliderBack = back },
            content);
    }
}
