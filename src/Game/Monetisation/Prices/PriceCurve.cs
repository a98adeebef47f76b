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
        float slope = (prices[next] - prices[next - 1]) / (amounts[next] - amounts[next - 1]);
        return Math.Max(1, (int)Math.Round((double)(prices[next - 1] + (amount - amounts[next - 1]) * slope)));
    }
}
