using Dunefall.Engine.Interface;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Composes a progress bar: a dark pill that fills from the left.</summary>
public static class ProgressBar
{
    public const float Height = 38;

    /// <summary>Composes a green bar, which shows the fill amount of <paramref name="fill"/>.</summary>
    public static SceneObject Compose(string name, Anchor anchor, Vector2 size, Vector2 at, Image fill) =>
        Compose(name, anchor, size, at, fill, Palette.Green, Palette.GreenLip);

    public static SceneObject Compose(string name, Anchor anchor, Vector2 size, Vector2 at, Image fill,
        Colour colour, Colour lip)
    {
        const float edge = 5;
        const float lipHeight = 5;
        const float gloss = 7;
        fill.sprite = Sprite.Disc;
        fill.fill = FillMethod.FromLeft;
        fill.colour = lip;
        Image face = Layer(colour);
        Image streak = Layer(Palette.White(0.45f));
        return Ui.Object(name, anchor, size, at,
            Shapes.Fill("Groove", Palette.Plum.WithAlpha(0.92f), Height),
            Ui.Object("Lip", Anchor.Fill, new Vector2(-2 * edge), default, fill),
            Ui.Object("Face", Anchor.Fill, new Vector2(-2 * edge, -2 * edge - lipHeight), new Vector2(0, lipHeight / 2),
                face,
                new SameFill { image = face, source = fill }),
            Ui.Object("Streak", new Anchor(new Vector2(0, 0.58f), new Vector2(1, 0.79f), new Vector2(0.5f)),
                new Vector2(-2 * (edge + gloss), 0), default,
                streak, new SameFill { image = streak, source = fill }));
    }

    static Image Layer(Colour colour) => new() { sprite = Sprite.Disc, fill = FillMethod.FromLeft, colour = colour };
}
