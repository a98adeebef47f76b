using Dunefall.Content.People;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Villagers.Feelings;

namespace Dunefall.Content.Villagers;

/// <summary>The bubble over a villager's head that shows what he says. It is as wide as the words.</summary>
static class Words
{
    const float HeightPixels = 88;
    const float TextPixels = 36;
    const float MarginPixels = 34;

    /// <summary>Metres from the villager's feet to the bubble, which is higher than the one with his
    /// feelings.</summary>
    static readonly Vector3 place = new(0, 3.1f, 0);

    /// <summary>Metres from a villager's feet to the middle of his head.</summary>
    public static readonly Vector3 Head = new(0, 1.55f, 0);

    public static SceneObject Over(Manner manner, out Speech speech)
    {
        var words = new Label { size = TextPixels, colour = Palette.Plum, fitsWidth = true };
        var voice = new AudioSource { spatialBlend = 1 };
        var bubble = new CanvasGroup { blocksTouches = false };
        var asWideAsTheWords =
            new HorizontalLayout
            {
                fitsWidth = true, padding = new(MarginPixels, MarginPixels, 0, 0), gather = new Vector2(0.5f)
            };
        var face = new Image { sprite = Sprite.Rounded(40), colour = Colour.White };
        var tip = Ui.Object("Tip", Anchor.Centre, new Vector2(30), default, new LayoutElement { ignoreLayout = true },
            new Image { sprite = Sprite.Disc, colour = Colour.White });
        speech = new Speech
        {
            bubble = bubble, words = words, voice = voice, clips = VillagerSounds.Voice(manner, "talk")
        };
        var sign = Ui.InWorld("Words", default, new Vector2(0, HeightPixels), 0, bubble, new LookAtCameraAnimation(),
            new CanvasSetCamera { type = CanvasSetCamera.Type.Main },
            Ui.Object("Line", Anchor.Centre, new Vector2(0, HeightPixels), default, asWideAsTheWords,
                new StaysInSight
                {
                    tip = tip.transform, pointsTo = new Vector2(0, -HeightPixels / 2), thing = Head - place,
                    farthest = float.PositiveInfinity,
                },
                tip,
                Ui.Object("Face", Anchor.Fill, default, default, face, new LayoutElement { ignoreLayout = true }),
                Ui.Object("Text", Anchor.Centre, new Vector2(0, HeightPixels), default, words)));
        sign.Get<Canvas>()!.order = SignOrder.Words;
        return new SceneObject("Speech", at: place) { speech, voice, sign };
    }
}
