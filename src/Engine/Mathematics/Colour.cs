using System.Globalization;

namespace Dunefall.Engine.Mathematics;

/// <summary>Red, green, blue and alpha from 0 to 1, with the values that a palette shows.</summary>
public readonly record struct Colour(float R, float G, float B, float A = 1)
{
    public static readonly Colour White = new(1, 1, 1);
    public static readonly Colour Black = new(0, 0, 0);
    public static readonly Colour Clear = new(1, 1, 1, 0);

    /// <summary>Reads a colour such as "#F2644E" or, with alpha, "#F2644E80".</summary>
    public static Colour Hex(string text, float alpha = 1)
    {
        var digits = text.AsSpan().TrimStart('#');
        if (digits.Length is not (6 or 8)
            || !uint.TryParse(digits, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint value))
            throw new FormatException($"\"{text}\" is no colour");
        if (digits.Length == 8)
        {
            alpha = (value & 0xFF) / 255f;
            value >>= 8;
        }
        return new Colour((value >> 16 & 0xFF) / 255f, (value >> 8 & 0xFF) / 255f, (value & 0xFF) / 255f, alpha);
    }

    public Colour WithAlpha(float alpha) => this with { A = alpha };

    public Vector4 ToVector() => new(R, G, B, A);

    public static Colour Lerp(Colour from, Colour to, float t)
    {
        t = Math.Clamp(t, 0, 1);
        return new Colour(from.R + (to.R - from.R) * t, from.G + (to.G - from.G) * t, from.B + (to.B - from.B) * t,
            from.A + (to.A - from.A) * t);
    }

    public static Colour operator *(Colour colour, float brightness) =>
        new(colour.R * brightness, colour.G * brightness, colour.B * brightness, colour.A);

    public static Colour operator *(Colour a, Colour b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);
}
