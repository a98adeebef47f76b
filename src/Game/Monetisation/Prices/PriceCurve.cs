using System;

namespace Dunefall.Game.Monetisation.Prices;

/// <summary>Prices between and beyond those that are given.</summary>
static class PriceCurve
{
    /// <summary>At least 1. The amounts rise, and there are two or more.</summary>
    public static int At(ReadOnlySpan<float> amounts, ReadOnlySpan<float> prices, float amount)
    {
        int next = 1;
        while (next < amounts.Length - 1 && amount >= amounts[next])
            next++;
        float slope = (prices[next] - prices[next - 1]) / (amounts[next] - amounts[next - 1]);
        return Math.Max(1, (int)Math.Round((double)(prices[next - 1] + (amount - amounts[next - 1]) * slope)));
    }
}
