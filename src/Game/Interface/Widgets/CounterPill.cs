using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Composes a counter: a dark pill with an amount and, sticking out on the left, the thing's icon.</summary>
public static class CounterPill
{
    public const float Height = 68;

    /// <summary>Distance from one pill to the next below it, in canvas units.</summary>
    public const float Step = 84;

    const float Start = 80;
    const float End = 24;

    public static SceneObject Compose(string name, Anchor anchor, Vector2 at, float width, Image icon, Label amount)
    {
        amount.size = 42;
        amount.minSize = 30;
        amount.alignment = Alignment.Right;
        return Ui.Object(name, anchor, new Vector2(width, Height), at,
            new HorizontalLayout
            {
                fitsWidth = true, padding = new Padding(Start, End, 0, 2), gather = new Vector2(0, 0.5f)
            },
            Ui.Object("Back", Anchor.Fill, default, default, new LayoutElement { ignoreLayout = true },
                Shapes.Fill("Edge", Colour.Hex("#2B1530", 0.35f), Height, down: 4),
                Shapes.Fill("Pill", Palette.Plum.WithAlpha(0.86f), Height),
                Ui.Object("Gloss", Anchor.FillTop, new Vector2(-8, 28), new Vector2(0, -4),
                    new Image { sprite = Sprite.Rounded(14), colour = Palette.White(0.06f) }),
                Ui.Object("Icon", Anchor.Left.By(0.5f, 0.5f), new Vector2(98), new Vector2(30, 2), icon)),
            Shapes.Text(amount, Anchor.Right, width - Start - End));
    }

    /// <summary>Composes a green plus for the end of a pill. The pill keeps room for it only while the plus is
    /// active.</summary>
    public static SceneObject More(Button more) => Ui.Object("More", Anchor.Right, new Vector2(44, Height), default,
        Ui.Object("Button", Anchor.Centre, new Vector2(76, Height + 12), new Vector2(12, 0), more, new ClickSound(),
            Shapes.Disc("Lip", Anchor.Centre, new Vector2(0, -3), 27, Palette.GreenLip),
            Shapes.Disc("Face", Anchor.Centre, new Vector2(0, 1), 27, Palette.Green),
            Shapes.Picture("Plus", Sprite.Pictogram("plus"), Anchor.Centre, 40, new Vector2(0, 1))));
}
