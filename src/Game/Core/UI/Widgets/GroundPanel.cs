using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Core.UI.Widgets;

/// The plate before a building that tells what its next level costs. It lies on the ground; green rises with what is paid.
public static class GroundPanel
{
    public static readonly Vector2 Size = new(200, 210);

    /// Rows go below the object "Rows".
    public static SceneObject Compose(string name, Vector3 at, Label title, Image paid, params System.ReadOnlySpan<SceneObject> rows)
    {
        (title.size, title.minSize, title.outline) = (24, 14, Colour.Hex("#8A4A12"));
        (paid.sprite, paid.fill, paid.colour) = (Sprite.Rounded(30), FillMethod.FromBottom, Palette.Green);
        var list = Ui.Object("Rows", Anchor.Fill, new Vector2(0, -62), new Vector2(0, -24), new VerticalLayout { gather = new Vector2(0.5f) });
        foreach (var row in rows)
            list.Add(row);
        var panel = Ui.InWorld(name, at, Size, pitch: 90,
            Shapes.Fill("Rim", Colour.White, 37),
            Shapes.Fill("Field", Colour.Hex("#5B3358"), 30, edge: 7),
            Ui.Object("Paid", Anchor.Fill, new Vector2(-14), default, paid),
            Ui.Object("Tab", Anchor.Top, new Vector2(112, 32), new Vector2(0, -13),
                Shapes.Fill("Lip", Palette.GoldLip, 16, down: 2),
                Shapes.Fill("Face", Palette.Gold, 16),
                Ui.Object("Title", Anchor.Fill, new Vector2(-16, 0), default, title)),
            list);
        panel.Get<Canvas>()!.isHiddenByThings = true;
        return panel;
    }
}
