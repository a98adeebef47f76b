using Dunefall.Engine.Interface;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Composes a sunk field on a card, for things that belong together.</summary>
public static class Tray
{
    public const float Radius = 32;

    const float Edge = 6;

    public static readonly Colour Ground = Colour.Hex("#F2E0BE");

    static readonly Colour shade = Colour.Hex("#DEC497");
    static readonly Colour freeFloor = Colour.Hex("#E7D1A8");
    static readonly Colour freeShade = Colour.Hex("#D2B788");

    public static SceneObject Compose(string name, Anchor anchor, Vector2 size, Vector2 at,
        params ReadOnlySpan<EngineObject> content) =>
        Ui.Object(name, anchor, size, at, [Shapes.Fill("Shade", shade, Radius), Floor(Ground, Radius), .. content]);

    /// <summary>Composes an empty place for a tile, as large as its parent.</summary>
    public static SceneObject FreePlace(string name, params ReadOnlySpan<EngineObject> content) =>
        Ui.Object(name, Anchor.Fill, default, default,
            [Shapes.Fill("Shade", freeShade, Tile.Radius), Floor(freeFloor, Tile.Radius), .. content]);

    static SceneObject Floor(Colour colour, float radius) =>
        Ui.Object("Floor", Anchor.Fill, new Vector2(0, -Edge), new Vector2(0, -Edge / 2),
            new Image { sprite = Sprite.Rounded(radius), colour = colour });
}
