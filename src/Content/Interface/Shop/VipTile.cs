/*
 * Draws a square tile with a crown and, beneath it, two labels side by side for days and hours.
 * UIVipStatus receives both labels, and ToolTiles stacks the tile under the tools.
 */
using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Monetisation.Vip;

namespace Dunefall.Content.Interface.Shop;

/// <summary>Composes the violet tile that shows how much time is left of VIP.</summary>
static class VipTile
{
    const float Width = 112;
    const float TextSize = 28;

    public static SceneObject Compose()
    {
        Label days = Text();
        Label hours = Text();
        return Ui.Object("VIP", Anchor.TopRight, new Vector2(Width), default,
            new UIVipStatus { daysText = days, hourseText = hours },
            Shapes.Shadow(28), Shapes.Fill("Lip", Palette.Plum, 28, down: 6), Shapes.Fill("Face", Palette.Violet, 28),
            Shapes.Picture("Crown", Sprite.Icon("i_crown"), Anchor.Centre, 92, new Vector2(0, 14)),
            Ui.Object("Left", Anchor.Bottom, new Vector2(Width - 8, TextSize), new Vector2(0, 6), new HorizontalLayout
            {
                spacing = 5, gather = new Vector2(0.5f),
            },
                days.sceneObject, hours.sceneObject));
    }

    /// <summary>
    /// Creates a label on an object of its own. The object isn't returned, because the caller
    /// reaches it through the label's sceneObject. Its width starts at 0 and grows with the text.
    /// </summary>
    static Label Text()
    {
        var text = new Label { size = TextSize, minSize = 18, fitsWidth = true, outline = Palette.Plum };
        Ui.Object("Text", Anchor.Centre, new Vector2(0, TextSize), default, text);
        return text;
    }
}
