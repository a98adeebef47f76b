/*
 * Lays out the tool tiles and the VIP tile as two nested vertical stacks. Compose gives the inner
 * stack and the template of an owned tool to UIDisplayEquipRoot, while the template of a lent tool
 * is offered to other code. Both templates are built by Tile and differ in colours, picture size
 * and what is added afterwards.
 */
using Dunefall.Content.Interface.Shop;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Game.Gifts.Rewards;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Player.Tools;
using Dunefall.Game.Sounds;

namespace Dunefall.Content.Interface;

/// <summary>Composes the hero's tools along the right edge and, below them, the time that is left of VIP. Borrowed
/// tools are golden and count down.</summary>
public static class ToolTiles
{
    const float Size = 112;
    const float Gap = 22;
    const float Radius = 26;
    const float Edge = 6;

    public static SceneObject Compose()
    {
        var column = Ui.Object("Tiles", Anchor.TopRight, new Vector2(Size, 0), default,
            new VerticalLayout { spacing = Gap, fitsHeight = true });
        // The inner column fits its height to its tiles, so the VIP tile moves down as tools are
        // added. Three tools take 3 × 112 + 2 × 22 = 380, and VIP begins after another gap, at
        // 402.
        var edge = Ui.Object("Edge", Anchor.TopRight, new Vector2(Size, 0), default,
            new VerticalLayout { spacing = Gap, fitsHeight = true },
            column,
            VipTile.Compose(),
            new ScreenPlace { portrait = new(Anchor.TopRight, -40, -458), wide = new(Anchor.TopRight, -36, -290) });
        return GameInterface.Screen("Tools",
            new UIDisplayEquipRoot
            {
                slotsParent = column.transform, equipSlotTemplate = own,
                typesToDisplay = [EquipmentItemType.Tool, EquipmentItemType.Monowheel],
            },
            edge);
    }

    static readonly Template own =
        new("Tool Tile", () => Tile(Palette.Plum, Colour.Hex("#6A4470"), 84, new Vector2(0, 10), out _));

    internal static readonly Template Lent = new("Lent Tool Tile", () =>
    {
        var bar = new Image();
        var left = new Label { size = 30, minSize = 18, outline = Palette.Shadow };
        var tile = Tile(Palette.GoldLip, Palette.Gold, 96, new Vector2(0, 8), out var level);
        // The time bar lies at the lower edge, where the level would be. The label is only hidden,
        // since the slot component still refers to it.
        level.sceneObject.SetActive(false);
        var time = ProgressBar.Compose("Time", Anchor.Bottom.By(0.5f, 0.5f), new Vector2(Size + 10, ProgressBar.Height),
            new Vector2(0, 6), bar);
        time.Add(Ui.Object("Left", Anchor.Fill, default, new Vector2(0, 1), left));
        tile.Add(time, new DisplayEquipSlot_Lifetime { energyBar = bar, timerLabel = left });
        return tile;
    });

    /// <summary>
    /// Composes what both kinds of tile share and hands out the level's label, so that a template
    /// can change it. The field is inset by Edge and its radius is smaller by the same amount, 26 -
    /// 6 = 20, which keeps the rim equally wide around the corners.
    /// </summary>
    static SceneObject Tile(Colour rim, Colour field, float pictureSize, Vector2 pictureAt, out Label level)
    {
        var icon = new Image();
        var button = new Button();
        level = new Label { size = 32, minSize = 18, outline = Palette.Shadow };
        return Ui.Object("", Anchor.Top, new Vector2(Size), default,
            new UIDisplayEquipSlot { icon = icon, label = level, button = button },
            button, new ClickSound { isQuestion = true },
            Shapes.Shadow(Radius, 0.3f, 14, 6), Shapes.Fill("Rim", rim, Radius),
            Shapes.Fill("Field", field, Radius - Edge, Edge),
            Ui.Object("Picture", Anchor.Centre, new Vector2(pictureSize), pictureAt, icon),
            Ui.Object("Level", Anchor.Bottom, new Vector2(Size - 8, 36), new Vector2(0, 4), level));
    }
}
