using System;
using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Interface.Widgets;

/// Pictures and texts side by side in the middle of their parent, as on a button.
public static class CentredRow
{
    const float Gap = 10, SmallestText = 24;

    /// When there is no room the first text shrinks; those after it are short, such as a number.
    public static SceneObject Compose(float width, float textSize, params ReadOnlySpan<Graphic> parts)
    {
        var row = Ui.Object("Row", Anchor.Fill, default, new Vector2(0, 1), new HorizontalLayout { spacing = Gap, gather = new Vector2(0.5f) });
        Label? first = null;
        float free = width + Gap;
        foreach (var part in parts)
        {
            free -= Gap;
            if (part is Image picture)
            {
                row.Add(Ui.Object("Picture", Anchor.Centre, new Vector2(SizeOf(picture.sprite!, textSize)), default, picture));
                free -= picture.Rect.sizeDelta.X;
                continue;
            }
            var text = (Label)part;
            (text.size, text.minSize, text.fitsWidth) = (textSize, MathF.Min(SmallestText, textSize), true);
            row.Add(Ui.Object("Text", Anchor.Centre, new Vector2(0, textSize), default, text));
            if (first is null)
                first = text;
            else
                free -= textSize;
        }
        if (first is not null)
            first.maxWidth = free;
        return row;
    }

    /// Beside a text of that size. Drawings are as high as capital letters, things need more room.
    public static float SizeOf(Sprite picture, float textSize) => textSize * (picture.Kind == SpriteKind.Icon ? 1.4f : 1.05f);
}
