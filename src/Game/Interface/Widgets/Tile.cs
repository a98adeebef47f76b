using Dunefall.Engine.Interface;

namespace Dunefall.Game.Interface.Widgets;

public enum TileKind
{
    Plain,
    /// <summary>Marks something that can be taken now.</summary>
    Gold,
    Locked,
    /// <summary>Stands out on a bare card, where a white tile would be lost.</summary>
    Sand,
}

/// <summary>Composes a raised plate for something that can be chosen in a tray or on a card.</summary>
public static class Tile
{
    public const float Radius = 28;
    public const float Lip = 7;

    public static readonly Colour LockedFace = Colour.Hex("#F5E9D2");

    static readonly Colour plain = Colour.Hex("#FFFDF6");

    public static SceneObject Compose(string name, Anchor anchor, Vector2 size, Vector2 at, TileKind kind,
        params ReadOnlySpan<EngineObject> content)
    {
        var (face, lip) = kind switch
        {
            TileKind.Plain => (plain, Palette.CreamLip),
            TileKind.Gold => (Palette.PaleGold, Palette.GoldLip),
            TileKind.Sand => (Tray.Ground, Palette.CreamLip),
            _ => (LockedFace, Palette.CreamLip),
        };
        return Ui.Object(name, anchor, size, at,
            [Shapes.Fill("Lip", lip, Radius, down: Lip), Shapes.Fill("Face", face, Radius), .. content]);
    }
}
