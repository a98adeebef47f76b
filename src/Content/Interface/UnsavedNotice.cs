/*
 * Puts a pill with a mark and a line of text at the bottom of the screen. SaveNotice holds the
 * canvas group of the whole notice, which lets touches through to whatever lies beneath.
 */
using Dunefall.Engine.Interface;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Content.Interface;

/// <summary>Composes a small notice at the lower edge, which says that the game can't be saved at the moment.</summary>
public static class UnsavedNotice
{
    const float Width = 600;
    const float Height = 52;

    public static SceneObject Compose()
    {
        var group = new CanvasGroup { blocksTouches = false };
        // The text is 70 narrower than the pill and moved 14 to the right, so it runs from 49 to
        // 579 and leaves room for the mark centred at 26.
        var text = new Label { text = "Can’t save the game. Is the disk full?", size = 28, minSize = 20 };
        return Ui.Object("Save Notice", Anchor.Bottom, new Vector2(Width, Height), new Vector2(0, 16), group,
            new SaveNotice { canvas = group },
            Shapes.Fill("Pill", Palette.Plum.WithAlpha(0.9f), Height),
            Shapes.Disc("Mark", Anchor.Left, new Vector2(Height / 2, 0), 20, Palette.Coral),
            Ui.Object("Exclamation", Anchor.Left.By(0.5f, 0.5f), new Vector2(40), new Vector2(Height / 2, 0), new Label { text = "!", size = 34 }),
            Ui.Object("Text", Anchor.Fill, new Vector2(-70, 0), new Vector2(14, 0), text, new LocalizationComponent { key = "save_trouble" }));
    }
}
