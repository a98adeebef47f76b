using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Composes pictures and texts side by side in the middle of their parent, as on a button.</summary>
public static class CentredRow
{
    const float Margin = 18;
    const float Gap = 10;
    const float SmallestText = 24;

    /// <summary>Composes the row. Texts that are too long shrink.</summary>
    public static SceneObject Compose(float textSize, params ReadOnlySpan<Graphic> parts)
    {
        var row = Ui.Object("Row", Anchor.Fill, new Vector2(-2 * Margin, 0), new Vector2(0, 1),
            new HorizontalLayout { spacing = Gap, gather = new Vector2(0.5f) });
        foreach (var part in parts)
            if (part is Label text)
            {
                text.size = textSize;
                text.minSize = MathF.Min(SmallestText, textSize);
                text.fitsWidth = true;
                row.Add(Ui.Object("Text", Anchor.Centre, new Vector2(0, textSize), default, text));
            }
            else if (part is Image { sprite: { } picture })
                row.Add(Ui.Object("Picture", Anchor.Centre, new Vector2(SizeOf(picture, textSize)), default, part));
        return row;
    }

    /// <summary>Returns the size of a picture beside a text of this size. Pictograms are as high as capital letters,
    /// pictures of things are larger.</summary>
    public static float SizeOf(Sprite picture, float textSize) =>
        textSize * (picture.Kind == SpriteKind.Icon ? 1.4f : 1.05f);
}
