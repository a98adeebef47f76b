using System;
using System.Globalization;
using System.Linq;
using System.Text;
using System.Text.RegularExpressions;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Geometry;

namespace Dunefall.Game.Core.Data;

/// <summary>Time stamps as saves keep them, short amounts for the screen, and conversions of names.</summary>
public static class StringUtilities
{
    static readonly Regex sWhitespace = new(@"\s+");

    /// <summary>Seconds since 1970, which go on while the game is closed.</summary>
    public static double GetTimestamp(float addSeconds = 0) =>
        (GameTime.utcNow - DateTime.UnixEpoch).TotalSeconds + addSeconds;

    public static string GetTimestampString(float addSeconds = 0) =>
        GetTimestamp(addSeconds).ToString("G15", CultureInfo.InvariantCulture);

    /// <summary>Negative for a stamp in the future, as after the clock was set back; −1 for one that can't be read. Who
    /// may hold no stamp tests for that first: none reads as 1970.</summary>
    public static float SecondsPassedFromTimestamp(string? _timestamp)
    {
        if (double.TryParse(_timestamp ?? "0", NumberStyles.Float | NumberStyles.AllowThousands,
            CultureInfo.InvariantCulture, out double stamp)
            && double.IsFinite(stamp))
            return SecondsPassedFromTimestamp(stamp);
        Log.Warning("The time stamp can't be read");
        return -1;
    }

    public static float SecondsPassedFromTimestamp(double _timestamp) => (float)(GetTimestamp() - _timestamp);

    /// <summary>Returns "1.5K" for 1500. Amounts from <paramref name="maxValue"/> on are shortened, to as many decimals
    /// as <paramref name="format"/> says. <paramref name="numbers"/> writes them as the player's language
    /// does.</summary>
    public static string GetFormatedMoneysText(int money, int format, int maxValue, IFormatProvider numbers)
    {
        float amount = money;
        if (amount < maxValue)
            return amount.ToString("F0", numbers);
        var (value, suffix) = Shorten(amount);
        return value.ToString("F" + format, numbers) + suffix;
    }

    /// <summary>Amounts above 10,000 in thousands or millions, with the letter that says so.</summary>
    public static (float value, string suffix) GetFormatedMoneys(int money) =>
        money <= 10000 ? (money, "") : Shorten(money);

    /// <summary>"ST" for 1, "ND" for 2, "RD" for 3, else "TH".</summary>
    public static string ReturnIntegerSuffix(int number) => number switch
    {
        1 => "ST",
        2 => "ND",
        3 => "RD",
        _ => "TH",
    };

    /// <summary>"3,1,2"; <see cref="Utilities.ImportNumbersFromString"/> reads it back.</summary>
    public static string ExportNumbersToString(int[] numbers) =>
        string.Join(',', numbers.Select(static n => n.ToString(CultureInfo.InvariantCulture)));

    /// <summary>"Player Name" from "PlayerName". Of "HTMLParser" only preserved acronyms make "HTML Parser".</summary>
    public static string AddSpacesToSentence(string? text, bool preserveAcronyms)
    {
        if (string.IsNullOrWhiteSpace(text))
            return "";
        var spaced = new StringBuilder(text[..1], text.Length * 2);
        for (int i = 1; i < text.Length; i++)
        {
            if (char.IsUpper(text[i]))
            {
                bool beginsWord = text[i - 1] != ' ' && !char.IsUpper(text[i - 1]);
                bool endsAcronym = preserveAcronyms && char.IsUpper(text[i - 1]) && i < text.Length - 1
                    && !char.IsUpper(text[i + 1]);
                if (beginsWord || endsAcronym)
                    spaced.Append(' ');
            }
            spaced.Append(text[i]);
        }
        return spaced.ToString();
    }

    public static string ReplaceWhitespaceRegex(string input, string replacement) =>
        sWhitespace.Replace(input, replacement);

    public static string RemoveWhitespace(string input) =>
        string.Concat(input.Where(static c => !char.IsWhiteSpace(c)));

    /// <summary>"gold_coins" from "Gold Coins".</summary>
    public static string ToLowerAndUnderscore(string name) => name.Replace(' ', '_').ToLowerInvariant();

    static (float, string) Shorten(float amount) =>
        amount / 1000 > 1000 ? (amount / 1000 / 1000, "M") : (amount / 1000, "K");
}
