using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Interface.Widgets;

/// Shows how much there is of something: a dark pill with the thing's icon breaking out on the left.
public static class CounterPill
{
    public const float Height = 68;

    /// From one pill to the next below it.
    public const float Step = 84;

    /// With a button to get more, the pill ends in a green plus.
    public static SceneObject Compose(string name, Anchor anchor, Vector2 at, float width, Image icon, Label amount, Button? more = null)
    {
        amount.size = 42;
        amount.minSize = 30;
        amount.alignment = Alignment.Right;
        float end = more is null ? 24 : 76;
        var pill = Ui.Object(name, anchor, new Vector2(width, Height), at,
            Shapes.Fill("Edge", Colour.Hex("#2B1530", 0.35f), Height, down: 4),
            Shapes.Fill("Pill", Palette.Plum.WithAlpha(0.86f), Height),
            Ui.Object("Gloss", Anchor.FillTop, new Vector2(-8, 28), new Vector2(0, -4), new Image { sprite = Sprite.Rounded(14), colour = Palette.White(0.06f) }),
            Ui.Object("Icon", Anchor.Left.By(0.5f, 0.5f), new Vector2(98), new Vector2(30, 2), icon),
            Shapes.Text(amount, Anchor.Right, width - 80 - end, new Vector2(-end, -1)));
        if (more is not null)
            pill.Add(Ui.Object("More", Anchor.Right, new Vector2(72, Height), default, more, new ClickSound(),
                Shapes.Disc("Lip", Anchor.Centre, new Vector2(0, -3), 27, Palette.GreenLip),
                Shapes.Disc("Face", Anchor.Centre, new Vector2(0, 1), 27, Palette.Green),
                Shapes.Picture("Plus", Sprite.Pictogram("plus"), Anchor.Centre, 40, new Vector2(0, 1))));
        return pill;
    }
}
