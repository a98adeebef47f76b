using Dunefall.Engine.Interface;
using Dunefall.Game.Crafting;
using Dunefall.Game.Interface.Widgets;

namespace Dunefall.Content.Interface.CraftTable;

/// <summary>Composes the tabs above the list of recipes. The chosen tab is golden and larger.</summary>
static class CategoryTab
{
    const float Radius = 26;
    const float Lip = 7;

    public static UICraftTableToggle[] All =>
    [
        Compose(TypeToggle.All, "craft_table"),
        Compose(TypeToggle.Tool, "pickaxe_2"), Compose(TypeToggle.Nut, "i_plank"),
        Compose(TypeToggle.Lighting, "i_lantern"), Compose(TypeToggle.ExclamationPoint, "i_boots"),
    ];

    static UICraftTableToggle Compose(TypeToggle type, string picture)
    {
        var group = new CanvasGroup();
        var tab = new UICraftTableToggle
        {
            typeToggle = type, canvasGroup = group,
            chosen = Face(picture, new Vector2(132, 108), Palette.Gold, Palette.GoldLip, 96),
            other = Face(picture, new Vector2(100, 86), Colour.Hex("#F2E0BE"), Colour.Hex("#DEC497"), 70),
        };
        _ = Ui.Object(type.ToString(), Anchor.BottomLeft, default, default, tab, new Button { rim = Lip }, group,
            tab.chosen, tab.other);
        return tab;
    }

    static SceneObject Face(string picture, Vector2 size, Colour colour, Colour lip, float icon) =>
        Ui.Object("Face", Anchor.Centre, size, default,
        Shapes.Fill("Lip", lip, Radius, down: Lip),
        Shapes.Fill("Face", colour, Radius),
        Shapes.Picture("Picture", Sprite.Icon(picture), Anchor.Centre, icon, new Vector2(0, 2)));
}
