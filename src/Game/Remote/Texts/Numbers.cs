using System;
using System.Globalization;

namespace Dunefall.Game.Remote.Texts;

/// <summary>Writes numbers as the player's language does: "12,1K" and "52 %" in German, "12.1K" and "52%" in
/// English.</summary>
public static class Numbers
{
    /// <summary>Percent signs as they follow a number. The blank keeps number and sign on one line.</summary>
    const string Percent = "%";
    const string PercentApart = "\u00a0%";

    static readonly NumberFormatInfo
        point = New(".", Percent),
        comma = New(",", Percent),
        commaAndBlank = New(",", PercentApart);

    /// <summary>The format for every number on the screen that can have a fraction or a percent sign.</summary>
    public static NumberFormatInfo Format => Plovex.getCurrentLanguage() switch
    {
        PlovexLanguage.German or PlovexLanguage.French or PlovexLanguage.Spanish => commaAndBlank,
        PlovexLanguage.Russian or PlovexLanguage.Ukrainian => commaAndBlank,
        PlovexLanguage.Estonian or PlovexLanguage.Italian or PlovexLanguage.Portuguese => comma,
        _ => point,
    };

    /// <summary>Returns "52%" for 0.52. Only what is done completely reads "100%".</summary>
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
