using System.Globalization;
using System.Linq;
using System.Text;
using System.Text.RegularExpressions;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Geometry;

namespace Dunefall.Game.Core.Data;

/// <summary>Writes time stamps for saves and short amounts for the screen, and converts names.</summary>
public static class StringUtilities
{
    static readonly Regex sWhitespace = new(@"\s+");

    /// <summary>Returns the seconds since 1970. They go on while the game is closed.</summary>
    public static double GetTimestamp(float addSeconds = 0) =>
        (GameTime.utcNow - DateTime.UnixEpoch).TotalSeconds + addSeconds;

    public static string GetTimestampString(float addSeconds = 0) =>
        GetTimestamp(addSeconds).ToString("G15", CultureInfo.InvariantCulture);

    /// <summary>Returns the seconds that have passed since a time stamp. The result is negative if the stamp lies in
    /// the future, for example because the player has set the clock back, and −1 if the text can't be read. A missing
    /// stamp counts as 1970, so test for null first.</summary>
    public static float SecondsPassedFromTimestamp(string? _timestamp)
    {
        if (double.TryParse(_timestamp ?? "0", NumberStyles.Float | NumberStyles.AllowThousands,
            CultureInfo.InvariantCulture, out double stamp)
            && double.IsFinite(stamp))
            return SecondsPassedFromTimestamp(stamp);
        Log.Warning("The time stamp can't be read, so its moment counts as not reached yet");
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

    /// <summary>Returns amounts above 10,000 in thousands or millions, with "K" or "M" as the suffix.</summary>
    public static (float value, string suffix) GetFormatedMoneys(int money) =>
        money <= 10000 ? (money, "") : Shorten(money);

    /// <summary>Returns the ending of an ordinal number: "ST" for 1, "ND" for 2, "RD" for 3 and "TH" for all
    /// others.</summary>
    public static string ReturnIntegerSuffix(int number) => number switch
    {
        1 => "ST",
        2 => "ND",
        3 => "RD",
        _ => "TH",
    };

    /// <summary>Writes numbers as "3,1,2". <see cref="Utilities.ImportNumbersFromString"/> reads them back.</summary>
    public static string ExportNumbersToString(int[] numbers) =>
        string.Join(',', numbers.Select(static n => n.ToString(CultureInfo.InvariantCulture)));

    /// <summary>Returns "Player Name" for "PlayerName". "HTMLParser" becomes "HTML Parser" only if
    /// <paramref name="preserveAcronyms"/> is true, and otherwise stays as it is.</summary>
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

    /// <summary>Returns "gold_coins" for "Gold Coins".</summary>
    public static string ToLowerAndUnderscore(string name) => name.Replace(' ', '_').ToLowerInvariant();

    static (float, string) Shorten(float amount) =>
        amount / 1000 > 1000 ? (amount / 1000 / 1000, "M") : (amount / 1000, "K");
}
