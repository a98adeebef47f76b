using System;
using System.Numerics;

namespace Dunefall.Interface;

/// <summary>Two discs, one sharp and one soft. Cut in nine they make every rounded shape and shadow.</summary>
sealed class Shapes
{
    const int Side = 256;

    public Picture Disc { get; }
    public Picture SoftDisc { get; }

    /// <summary>A single white point.</summary>
    public Picture White { get; }

    public Shapes(Sheet sheet)
    {
        Disc = Draw(sheet, static distance => (1 - distance) * Side / 2);
        SoftDisc = Draw(sheet, static distance => MathF.Pow(Math.Clamp((1 - distance) / 0.9f, 0, 1), 1.4f));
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
