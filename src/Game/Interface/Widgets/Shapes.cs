using Dunefall.Engine.Interface;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Composes the plain parts that widgets are made of.</summary>
public static class Shapes
{
    /// <summary>Composes a rounded rectangle that fills its parent except for a free edge, moved down by
    /// <paramref name="down"/>.</summary>
    public static SceneObject Fill(string name, Colour colour, float radius, float edge = 0, float down = 0) =>
        Ui.Object(name, Anchor.Fill, new Vector2(-2 * edge), new Vector2(0, -down),
            new Image { sprite = Sprite.Rounded(radius), colour = colour });

    /// <summary>Composes a soft shadow for a parent whose corners have this radius.</summary>
    public static SceneObject Shadow(float radius, float alpha = 0.35f, float blur = 26, float down = 10) =>
        Ui.Object("Shadow", Anchor.Fill, new Vector2(2 * blur), new Vector2(0, -down),
            new Image { sprite = Sprite.Soft(radius + blur), colour = Palette.Shadow.WithAlpha(alpha) });

    public static SceneObject Disc(string name, Anchor anchor, Vector2 at, float radius, Colour colour) =>
        Ui.Object(name, anchor.By(0.5f, 0.5f), new Vector2(2 * radius), at,
            new Image { sprite = Sprite.Disc, colour = colour });

    public static SceneObject Picture(string name, Sprite sprite, Anchor anchor, float size, Vector2 at = default) =>
        Ui.Object(name, anchor.By(0.5f, 0.5f), new Vector2(size), at, new Image { sprite = sprite });

    /// <summary>Composes a label as high as its text, with the middle of its height at the anchor.</summary>
    public static SceneObject Text(Label label, Anchor anchor, float width, Vector2 at = default) =>
        Ui.Object("Text",
            anchor with
            {
                Pivot = new Vector2(label.alignment switch { Alignment.Left => 0, Alignment.Centre => 0.5f, _ => 1 },
                    0.5f)
            },
            new Vector2(width, label.size), at, label);
}
