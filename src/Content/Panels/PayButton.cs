using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Game.Interface.Buttons;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Sounds;

namespace Dunefall.Content.Panels;

/// <summary>The pay button at the lower edge of a price board. It is green and bounces if the bag holds everything, and
/// grey otherwise.</summary>
static class PayButton
{
    const float CornerRadius = 20;
    const float LipHeight = 8;

    public static readonly Vector2 Size = new(186, 62);
    public static readonly Vector2 Place = new(0, -24);
    public static readonly Anchor Anchor = Anchor.Bottom.By(0.5f, 0.5f);

    public static SceneObject Compose(string caption)
    {
        Image green = Shape(Palette.Green);
        Image greenLip = Shape(Palette.GreenLip);
        Image flash = Shape(Palette.White(0));
        var text = new Label { text = caption, size = 32, minSize = 18, outline = Palette.Shadow };
        var face = Ui.Object("Face", Anchor.Fill, default, default,
            Shapes.Fill("Grey", Colour.Hex("#A79AA6"), CornerRadius), Fill("Green", green), Fill("Flash", flash),
            Ui.Object("Caption", Anchor.Fill, new Vector2(-20, 0), default, text));
        var button = new Button { face = (RectTransform)face.transform, rim = LipHeight };
        var attention = new PerfectButtonAnimation
        {
            button = button, flash = flash, flashFade = 0.4f, scale = 0.08f, playOnAwake = false
        };
        return Ui.Object("Pay", Anchor, Size, Place,
            new LayoutElement { ignoreLayout = true },
            button,
            new ClickSound(),
            new Refusal(),
            attention,
            new ButtonAccessController
            {
                button = button, buttonAnimation = attention,
                imagesToSet = [new(green, green.sprite, null), new(greenLip, greenLip.sprite, null)],
                textToSet = [new(text, Colour.White, Colour.Hex("#E3DAE2"))],
            },
            Shapes.Shadow(CornerRadius, 0.3f, 12, 6),
            Shapes.Fill("Grey Lip", Colour.Hex("#7B6E7A"), CornerRadius, down: LipHeight),
            Ui.Object("Lip", Anchor.Fill, default, new Vector2(0, -LipHeight), greenLip),
            face);
    }

    static Image Shape(Colour colour) => new() { sprite = Sprite.Rounded(CornerRadius), colour = colour };

    static SceneObject Fill(string name, Image image) => Ui.Object(name, Anchor.Fill, default, default, image);
}
