using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Composes a board with the name of a thing, what can be done there and what it costs. The board is as long
/// as its rows, and a green fill rises with what is paid.</summary>
public static class Signboard
{
    /// <summary>Width of the board in canvas units.</summary>
    public const float Width = 230;

    const float Radius = 37;
    const float Rim = 7;

    /// <summary>Composes the board. Further rows can be added to it later.</summary>
    public static SceneObject Plate(string name, Image paid, SceneObject tab, params ReadOnlySpan<SceneObject> rows)
    {
        paid.sprite = Sprite.Rounded(Radius - Rim);
        paid.fill = FillMethod.FromBottom;
        paid.colour = Palette.Green;
        var plate = Ui.Object(name, Anchor.Top, new Vector2(Width, 0), default,
            new VerticalLayout { fitsHeight = true, padding = new Padding(0, 0, Top: 48, Bottom: 20) },
            Ui.Object("Back", Anchor.Fill, default, default, new LayoutElement { ignoreLayout = true },
                Shapes.Shadow(Radius),
                Shapes.Fill("Rim", Colour.White, Radius),
                Shapes.Fill("Field", Colour.Hex("#5B3358"), Radius - Rim, edge: Rim),
                Ui.Object("Paid", Anchor.Fill, new Vector2(-2 * Rim), default, paid),
                tab));
        foreach (var row in rows)
            plate.Add(row);
        return plate;
    }

    /// <summary>Composes the gold tab at the upper edge, for texts such as "Level 2".</summary>
    public static SceneObject Tab(params ReadOnlySpan<SceneObject> texts)
    {
        var tab = Ui.Object("Tab", Anchor.Top, new Vector2(Width + 14, 42), new Vector2(0, 2),
            Shapes.Fill("Lip", Palette.GoldLip, 20, down: 2),
            Shapes.Fill("Face", Palette.Gold, 20));
        foreach (var text in texts)
            tab.Add(text);
        return tab;
    }

    public static SceneObject TabText(Label text)
    {
        text.size = 30;
        text.minSize = 16;
        text.outline = Colour.Hex("#8A4A12");
        return Ui.Object("Title", Anchor.Fill, new Vector2(-16, 0), default, text);
    }
}
