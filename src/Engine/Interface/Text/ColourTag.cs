namespace Dunefall.Engine.Interface.Text;

/// <summary>Reads tags that colour a part of a text: <c>&lt;color=#FFC23D&gt;</c> or <c>&lt;color=yellow&gt;</c>, and
/// <c>&lt;/color&gt;</c> at its end.</summary>
internal static class ColourTag
{
    const string Start = "<color=";
    const string End = "</color>";

    /// <summary>Returns the length of the tag at the start of the text and sets its colour, or
    /// returns 0 if there is no valid tag.</summary>
    public static int Read(ReadOnlySpan<char> text, ref Colour? tint)
    {
        if (text.StartsWith(End, StringComparison.OrdinalIgnoreCase))
        {
            tint = null;
            return End.Length;
        }
        int close = text.IndexOf('>');
        if (close < 0 || !text.StartsWith(Start, StringComparison.OrdinalIgnoreCase)
            || Find(text[Start.Length..close].Trim('"')) is not { } colour)
            return 0;
        tint = colour;
        return close + 1;
    }

    static Colour? Find(ReadOnlySpan<char> name) => name switch
    {
        "yellow" => Colour.Hex("#FFC23D"),
        "green" => Colour.Hex("#7CCB4B"),
        "red" => Colour.Hex("#F2644E"),
        "blue" => Colour.Hex("#1F9BEA"),
        "white" => Colour.White,
        ['#', ..] when IsHex(name[1..]) => Colour.Hex(name.ToString()),
        _ => null,
    };

    static bool IsHex(ReadOnlySpan<char> digits) =>
        digits.Length is 6 or 8 && !digits.ContainsAnyExcept("0123456789abcdefABCDEF");
}
