using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Interface.Widgets;

/// What a button is for, told by its colour.
public enum ButtonKind
{
    System,
    OwnThings,
    Travel,
    Confirm,
    Cancel,
}

/// A thick button that goes down when it is pressed.
public static class RoundButton
{
    public const float Size = 128;
    public const float Lip = 10;

    public static SceneObject Compose(string name, Anchor anchor, Vector2 at, ButtonKind kind, Button button, Sprite picture, float size = Size) =>
        Compose(name, anchor, at, new Vector2(size), kind, button, Shapes.Picture("Picture", picture, Anchor.Centre, System.MathF.Min(80, size * 0.8f), new Vector2(0, 2)));

    /// A wide one with a text.
    public static SceneObject Compose(string name, Anchor anchor, Vector2 at, Vector2 size, ButtonKind kind, Button button, Label text)
    {
        (text.size, text.minSize) = (46, 30);
        text.colour = kind == ButtonKind.Cancel ? Palette.Plum : Colour.White;
        return Compose(name, anchor, at, size, kind, button, Ui.Object("Text", Anchor.Fill, new Vector2(-40, -20), default, text));
    }

    public static SceneObject Compose(string name, Anchor anchor, Vector2 at, Vector2 size, ButtonKind kind, Button button, SceneObject content)
    {
        var (colour, lip) = Colours(kind);
        float radius = System.MathF.Min(size.X, size.Y) * 0.31f;
        var face = Ui.Object("Face", Anchor.Fill, default, default,
            Shapes.Fill("Colour", colour, radius),
            Ui.Object("Shine", new Anchor(new Vector2(0, 0.58f), Vector2.One, new Vector2(0.5f, 1)), new Vector2(-14, -6), new Vector2(0, -6),
                new Image { sprite = Sprite.Rounded(radius - 6), colour = Palette.White(0.22f) }),
            content);
        (button.face, button.travel) = ((RectTransform)face.transform, Lip);
        return Ui.Object(name, anchor, size, at, button, new ClickSound(),
            Shapes.Shadow(radius, 0.30f, 16),
            Shapes.Fill("Lip", lip, radius, down: Lip),
            face);
    }

    /// How many things wait behind a button, on its upper right corner.
    public static SceneObject Notice(Label count)
    {
        count.size = 30;
        return Ui.Object("Notice", Anchor.TopRight.By(0.5f, 0.5f), new Vector2(48), new Vector2(-8, -10),
            Shapes.Disc("Rim", Anchor.Centre, default, 24, Colour.White),
            Shapes.Disc("Field", Anchor.Centre, default, 19, Palette.Coral),
            Ui.Object("Count", Anchor.Fill, default, new Vector2(0, -1), count));
    }

    static (Colour, Colour) Colours(ButtonKind kind) => kind switch
    {
        ButtonKind.System => (Palette.Teal, Palette.TealLip),
        ButtonKind.OwnThings => (Palette.Gold, Palette.GoldLip),
        ButtonKind.Travel => (Palette.Coral, Palette.CoralLip),
        ButtonKind.Confirm => (Palette.Green, Palette.GreenLip),
        _ => (Palette.Cream, Palette.CreamLip),
    };
}
