using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Composes small marks for the edge of a picture, such as an amount or a lock. Each mark is centred on its
/// anchor.</summary>
public static class Marks
{
    /// <summary>Composes an amount, such as "×5".</summary>
    public static SceneObject Count(Label text, Anchor anchor, Vector2 at) =>
        Pill("Count", text, 34, anchor, at, Shapes.Fill("Face", Palette.Plum, 22));

    public static SceneObject Lock(Anchor anchor, Vector2 at) => Disc("Lock", anchor, at, Palette.Plum, Palette.Plum);
    public static SceneObject Check(Anchor anchor, Vector2 at) =>
        Disc("Check", anchor, at, Palette.Green, Colour.White);

    /// <summary>Composes a coral sign "NEW" for the upper edge. It has room to grow for a moment without being cut off
    /// by a list.</summary>
    public static SceneObject New(Label text)
    {
        text.size = 34;
        text.minSize = 20;
        return Ui.Object("New", Anchor.TopLeft.By(0.5f, 0.5f), new Vector2(116, 52), new Vector2(76, -8),
            Shapes.Fill("Rim", Colour.White, 26, edge: -4),
            Shapes.Fill("Face", Palette.Coral, 26),
            Ui.Object("Text", Anchor.Fill, new Vector2(-16, 0), new Vector2(0, -1), text));
    }

    /// <summary>Composes a note such as "3 left", for what can be had only a few times.</summary>
    public static SceneObject Left(Label text, Anchor anchor, Vector2 at)
    {
        text.colour = Palette.Plum;
        return Pill("Left", text, 30, anchor, at, Shapes.Fill("Rim", Colour.White, 25, edge: -3),
            Shapes.Fill("Face", Palette.PaleGold, 22));
    }

    /// <summary>Composes a pill as wide as its text.</summary>
    static SceneObject Pill(string name, Label text, float textSize, Anchor anchor, Vector2 at,
        params ReadOnlySpan<EngineObject> shape)
    {
        text.size = textSize;
        text.fitsWidth = true;
        return Ui.Object(name, anchor.By(0.5f, 0.5f), new Vector2(0, 44), at,
            new HorizontalLayout { fitsWidth = true, padding = new Padding(15, 15, 0, 2), gather = new Vector2(0.5f) },
            Ui.Object("Pill", Anchor.Fill, default, default, [new LayoutElement { ignoreLayout = true }, .. shape]),
            Ui.Object("Text", Anchor.Centre, new Vector2(0, textSize), default, text));
    }

    static SceneObject Disc(string name, Anchor anchor, Vector2 at, Colour colour, Colour rim) =>
        Ui.Object(name, anchor.By(0.5f, 0.5f), new Vector2(60), at,
        Shapes.Disc("Rim", Anchor.Centre, default, 32, rim),
        Shapes.Disc("Face", Anchor.Centre, default, 28, colour),
        Shapes.Picture("Sign", Sprite.Pictogram(name.ToLowerInvariant()), Anchor.Centre, 40, new Vector2(0, 1)));
}
