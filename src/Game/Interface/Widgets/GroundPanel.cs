using System;
using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>The plate before a building that tells what its next level costs. It lies on the ground and is as long as its rows;
/// green rises with what is paid.</summary>
public static class GroundPanel
{
    const float Width = 200, Radius = 37, Rim = 7;

    /// <summary>Lying down, it has to be larger to be read.</summary>
    const float Lying = 1.25f;

    static readonly Vector2 size = new(Width, 210);

    /// <summary>A canvas on the ground. Plates grow from its upper edge towards the player.</summary>
    public static SceneObject Compose(string name, Vector3 at, params ReadOnlySpan<EngineObject> parts)
    {
        var canvas = Ui.InWorld(name, at, size, pitch: 90, parts);
        canvas.transform.LocalScale *= Lying;
        var sheet = canvas.Get<Canvas>()!;
        // Nobody who chats before it covers the price.
        (sheet.isHiddenByThings, sheet.order) = (true, 1);
        return canvas;
    }

    /// <summary>More rows can be added below the object.</summary>
    public static SceneObject Plate(string name, Image paid, SceneObject tab, params ReadOnlySpan<SceneObject> rows)
    {
        (paid.sprite, paid.fill, paid.colour) = (Sprite.Rounded(Radius - Rim), FillMethod.FromBottom, Palette.Green);
        var plate = Ui.Object(name, Anchor.Top, new Vector2(Width, 0), default,
            new VerticalLayout { fitsHeight = true, padding = new Padding(0, 0, Top: 58, Bottom: 18) },
            Ui.Object("Back", Anchor.Fill, default, default, new LayoutElement { ignoreLayout = true },
                Shapes.Fill("Rim", Colour.White, Radius),
                Shapes.Fill("Field", Colour.Hex("#5B3358"), Radius - Rim, edge: Rim),
                Ui.Object("Paid", Anchor.Fill, new Vector2(-2 * Rim), default, paid),
                tab));
        foreach (var row in rows)
            plate.Add(row);
        return plate;
    }

    /// <summary>"Level 2", on gold at the plate's upper edge.</summary>
    public static SceneObject Tab(params ReadOnlySpan<SceneObject> texts)
    {
        var tab = Ui.Object("Tab", Anchor.Top, new Vector2(Width + 12, 40), new Vector2(0, -14),
            Shapes.Fill("Lip", Palette.GoldLip, 20, down: 2),
            Shapes.Fill("Face", Palette.Gold, 20));
        foreach (var text in texts)
            tab.Add(text);
        return tab;
    }

    public static SceneObject TabText(Label text)
    {
        (text.size, text.minSize, text.outline) = (30, 16, Colour.Hex("#8A4A12"));
        return Ui.Object("Title", Anchor.Fill, new Vector2(-16, 0), default, text);
    }
}
