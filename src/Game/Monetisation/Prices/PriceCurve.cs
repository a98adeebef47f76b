namespace Dunefall.Game.Monetisation.Prices;

/// <summary>Calculates prices between and beyond the given ones.</summary>
static class PriceCurve
{
    /// <summary>Returns the price of an amount, which is at least 1. There must be two or more given amounts, in
    /// ascending order.</summary>
    public static int At(ReadOnlySpan<float> amounts, ReadOnlySpan<float> prices, float amount)
    {
        int next = 1;
        while (next < amounts.Length - 1 && amount >= amounts[next])
            next++;
        int last = next - 1;
        // Multiplied before it is divided, so that a half stays a half and is rounded to the even price.
        float more = (amount - amounts[last]) * (prices[next] - prices[last]) / (amounts[next] - amounts[last]);
        return Math.Max(1, (int)MathF.Round(prices[last] + more));
    }
}
