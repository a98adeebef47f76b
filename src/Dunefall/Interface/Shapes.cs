using System;
using System.Numerics;

namespace Dunefall.Interface;

/// <summary>Two discs, one sharp and one soft, and a ring. Cut in nine they make every rounded shape, shadow and
/// frame.</summary>
sealed class Shapes
{
    const int Side = 256;

    /// <summary>Of the ring, as a share of its radius.</summary>
    const float Width = 0.16f;

    public Picture Disc { get; }
    public Picture SoftDisc { get; }
    public Picture Ring { get; }

    /// <summary>A single white point.</summary>
    public Picture White { get; }

    public Shapes(Sheet sheet)
    {
        Disc = Draw(sheet, static distance => (1 - distance) * Side / 2);
        SoftDisc = Draw(sheet, static distance => MathF.Pow(Math.Clamp((1 - distance) / 0.9f, 0, 1), 1.4f));
        Ring = Draw(sheet, static distance => MathF.Min(1 - distance, distance - (1 - Width)) * Side / 2);
        White = Disc.Point(0.5f, 0.5f);
    }

    static Picture Draw(Sheet sheet, Func<float, float> cover)
    {
        var stencil = new Stencil(Side, Side);
        for (int y = 0; y < Side; y++)
            for (int x = 0; x < Side; x++)
                stencil[x, y] = cover(new Vector2(x + 0.5f - Side / 2, y + 0.5f - Side / 2).Length() / (Side / 2));
        return sheet.Add(stencil.ToPixels(), Side, Side);
    }
}
