namespace Dunefall.Engine.Interface;

public enum SpriteKind
{
    /// <summary>A plain white area.</summary>
    Square,
    /// <summary>White with round corners.</summary>
    Rounded,
    /// <summary>White with round corners that fade outwards, for shadows and glows.</summary>
    Soft,
    /// <summary>A white outline with round corners and nothing inside.</summary>
    Ring,
    /// <summary>A model seen from the front.</summary>
    Icon,
    /// <summary>A small white drawing, such as a gear or an arrow.</summary>
    Pictogram,
}

/// <summary>What an image shows. Two sprites with the same settings are the same object.</summary>
public sealed class Sprite
{
    static readonly Dictionary<(SpriteKind, string, float), Sprite> known = [];
    static readonly List<Sprite> all = [];

    public static readonly Sprite Square = Of(SpriteKind.Square);

    /// <summary>A circle, or a pill if its rectangle is longer than high.</summary>
    public static readonly Sprite Disc = Rounded(float.MaxValue);
    public static readonly Sprite SoftDisc = Soft(float.MaxValue);

    /// <summary>All sprites that were ever asked for, in the order of their first use. The
    /// drawing prepares them one by one.</summary>
    public static IReadOnlyList<Sprite> All => all;

    public SpriteKind Kind { get; }
    public string Name { get; }

    /// <summary>Radius of the corners in canvas units, limited to half the rectangle.</summary>
    public float Radius { get; }

    Sprite(SpriteKind kind, string name, float radius)
    {
        Kind = kind;
        Name = name;
        Radius = radius;
    }

    public static Sprite Rounded(float radius) => Of(SpriteKind.Rounded, "", radius);
    public static Sprite Soft(float radius) => Of(SpriteKind.Soft, "", radius);
    public static Sprite Ring(float radius) => Of(SpriteKind.Ring, "", radius);

    /// <summary>Returns a picture of a model, so that a thing looks the same on a panel as in the world.</summary>
    public static Sprite Icon(string model) => Of(SpriteKind.Icon, model);
    public static Sprite Pictogram(string name) => Of(SpriteKind.Pictogram, name);

    public override string ToString() => Name == "" ? Kind.ToString() : $"{Kind} {Name}";

    static Sprite Of(SpriteKind kind, string name = "", float radius = 0)
    {
        if (!known.TryGetValue((kind, name, radius), out var sprite))
            all.Add(known[(kind, name, radius)] = sprite = new Sprite(kind, name, radius));
        return sprite;
    }
}
