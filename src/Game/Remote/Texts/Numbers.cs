using System.Globalization;

namespace Dunefall.Game.Remote.Texts;

/// <summary>Writes numbers as the player's language does: "12,1K" and "52 %" in German, "12.1K" and "52%" in
/// English.</summary>
public static class Numbers
{
    const string Percent = "%";

    /// <summary>A percent sign after a space that keeps it on the same line as its number.</summary>
    const string PercentApart = "\u00a0%";

    static readonly NumberFormatInfo point = New(".", Percent);
    static readonly NumberFormatInfo comma = New(",", Percent);
    static readonly NumberFormatInfo commaAndSpace = New(",", PercentApart);

    /// <summary>The format for every number on the screen that can have a fraction or a percent sign.</summary>
    public static NumberFormatInfo Format => Plovex.getCurrentLanguage() switch
    {
        PlovexLanguage.German or PlovexLanguage.French or PlovexLanguage.Spanish => commaAndSpace,
        PlovexLanguage.Russian or PlovexLanguage.Ukrainian => commaAndSpace,
        PlovexLanguage.Estonian or PlovexLanguage.Italian or PlovexLanguage.Portuguese => comma,
        _ => point,
    };

    /// <summary>Returns "52%" for 0.52. Anything less than 1 is shown as 99% at most.</summary>
    public static string Share(float share) => (share < 1 ? MathF.Min(share, 0.99f) : 1).ToString("P0", Format);

    static NumberFormatInfo New(string point, string percent)
    {
        const int signAtTheEnd = 1;
        return new()
        {
            NumberDecimalSeparator = point, PercentDecimalSeparator = point,
            PercentSymbol = percent, PercentPositivePattern = signAtTheEnd, PercentNegativePattern = signAtTheEnd,
        };
    }
}
