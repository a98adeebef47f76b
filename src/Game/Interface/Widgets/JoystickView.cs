using Dunefall.Engine.Interface;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Composes the drawn joystick: a base with four small arrows, and a knob that is moved from its
/// middle.</summary>
public static class JoystickView
{
    const float Radius = 128;

    /// <summary>Canvas units that the knob moves from the middle at full deflection.</summary>
    public const float Travel = 50;

    public static SceneObject Compose(string name, Anchor anchor, Vector2 at, CanvasGroup group, out RectTransform knob)
    {
        var middle = Ui.Object("Knob", Anchor.Centre, default, default,
            Shapes.Disc("Shadow", Anchor.Centre, new Vector2(0, -10), 62, Palette.Shadow.WithAlpha(0.28f)),
            Shapes.Disc("Lip", Anchor.Centre, new Vector2(0, -4), 60, Colour.Hex("#E5CDA8")),
            Shapes.Disc("Face", Anchor.Centre, default, 60, Palette.Cream),
            Shapes.Disc("Shine", Anchor.Centre, new Vector2(0, 4), 46, Colour.White));
        knob = (RectTransform)middle.transform;
        var stick = Ui.Object(name, anchor.By(0.5f, 0.5f), new Vector2(2 * Radius), at, group,
            Shapes.Disc("Rim", Anchor.Centre, default, Radius + 6, Palette.Shadow.WithAlpha(0.16f)),
            Shapes.Disc("Base", Anchor.Centre, default, Radius, Palette.White(0.34f)),
            Shapes.Disc("Field", Anchor.Centre, default, Radius - 12, Palette.Plum.WithAlpha(0.26f)));
        for (int i = 0; i < 4; i++)
        {
            var direction = Vector2.Transform(Vector2.UnitY, Matrix3x2.CreateRotation(i * System.MathF.PI / 2));
            var arrow = Ui.Object("Arrow", Anchor.Centre, new Vector2(32, 22), direction * (Radius - 26),
                new Image { sprite = Sprite.Pictogram("arrow"), colour = Palette.White(0.8f) });
            arrow.transform.LocalEulerAngles = new Vector3(0, 0, 90 * i);
            stick.Add(arrow);
        }
        stick.Add(middle);
        return stick;
    }
}
