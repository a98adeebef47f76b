using System.Globalization;

namespace Dunefall.Game.Remote.Tables;

/// <summary>Reads the numbers and switches of a table, which are written the same way in every language.</summary>
public static class TableValue
{
    /// <summary>Throws a <see cref="FormatException"/> that says what was expected. Commas in decimal numbers only
    /// group digits.</summary>
    public static T Read<T>(string text) where T : struct, IParsable<T>
    {
        string digits = typeof(T) == typeof(float) ? text.Replace(",", "") : text;
        if (T.TryParse(digits, CultureInfo.InvariantCulture, out var value)
            && value is not (float.NaN or float.PositiveInfinity or float.NegativeInfinity))
            return value;
        throw new FormatException($"\"{text}\" is no {NameOf<T>()}");
    }

    static string NameOf<T>()
    {
        if (typeof(T) == typeof(bool))
            return "True or False";
        return typeof(T) == typeof(int) ? "whole number" : "number";
    }
}
