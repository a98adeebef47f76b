using System.Buffers.Binary;
using System.IO;
using System.Text;
using Dunefall.Engine.Assets;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.Interface.Text;

/// <summary>Tells how much room each letter of a TrueType font takes, so that texts can be laid out without a window.
/// Lengths are relative to the text size, which is the height of a line.</summary>
public sealed class Font
{
    /// <summary>Font file for Latin and Cyrillic letters.</summary>
    public const string Western = "Nunito_900Black.ttf";
    public const string Japanese = "MPLUSRounded1c_800ExtraBold.ttf";
    public const string Chinese = "NotoSansSC_900Black.otf";
    public const string Korean = "NanumSquareRoundEB.ttf";

    /// <summary>All fonts, in the order in which they are searched for letters. Each is
    /// read when it is first needed.</summary>
    static readonly string[] files = [Western, Japanese, Chinese, Korean];
    static readonly Font?[] read = new Font?[files.Length];
    static int usual;

    readonly ushort[] glyphs = new ushort[char.MaxValue + 1];
    readonly float[] advances;

    public string File { get; }

    /// <summary>Distance from the top of a line to the feet of its letters.</summary>
    public float Ascent { get; }

    static Font() => ProcessState.OnReset(static () =>
    {
        usual = 0;
        Letters = "";
    });

    Font(string file)
    {
        File = AssetFolder.PathOf("fonts/" + file);
        ReadOnlySpan<byte> bytes = System.IO.File.ReadAllBytes(File);
        // Finding all tables makes sure that the file is complete, which the drawing relies on.
        for (int i = 0; i < UShort(bytes, 4); i++)
            TableAt(bytes, i);
        var line = Table(bytes, "hhea");
        int ascent = Short(line, 4);
        int height = ascent - Short(line, 6);
        Ascent = (float)ascent / height;
        ReadGlyphs(Table(bytes, "cmap"));
        var widths = Table(bytes, "hmtx");
        advances = new float[UShort(line, 34)];
        for (int i = 0; i < advances.Length; i++)
            advances[i] = (float)UShort(widths, 4 * i) / height;
    }

    /// <summary>Font for texts in the player's language.</summary>
    public static Font Usual => At(usual);

    /// <summary>All letters that texts in the player's language use, so that the drawing can prepare them.</summary>
    public static string Letters { get; private set; } = "";

    /// <summary>Sets the font for the player's language and the letters that its texts use.</summary>
    public static void Choose(string file, string letters)
    {
        usual = Array.IndexOf(files, file);
        Letters = letters;
    }

    /// <summary>Returns the usual font if it has every letter of the text, and otherwise the first font that does. A
    /// text is never mixed from two fonts.</summary>
    public static Font For(string text)
    {
        if (Usual.HasAll(text))
            return Usual;
        for (int i = 0; i < files.Length; i++)
            if (At(i).HasAll(text))
                return At(i);
        return Usual;
    }

    public bool Has(int code) => code < glyphs.Length && glyphs[code] != 0;

    public float Advance(int code) => advances[Math.Min(code < glyphs.Length ? glyphs[code] : 0, advances.Length - 1)];

    static Font At(int place) => read[place] ??= Read(files[place]);

    static Font Read(string file)
    {
        try
        {
            return new Font(file);
        }
        catch (Exception error) when (error is not IOException)
        {
            throw new InvalidDataException($"the font \"{file}\" is broken", error);
        }
    }

    bool HasAll(string text)
    {
        foreach (var letter in text.EnumerateRunes())
            if (!Rune.IsControl(letter) && !Has(letter.Value))
                return false;
        return true;
    }

    /// <summary>Reads which glyph belongs to which character, in the one format that all fonts have.</summary>
    void ReadGlyphs(ReadOnlySpan<byte> map)
    {
        const int segmented = 4;
        for (int i = 0; i < UShort(map, 2); i++)
        {
            var one = map[(int)BinaryPrimitives.ReadUInt32BigEndian(map[(8 + 8 * i)..])..];
            if (UShort(one, 0) != segmented)
                continue;
            int segments = UShort(one, 6) / 2;
            int ends = 14;
            int starts = ends + 2 * segments + 2;
            int shifts = starts + 2 * segments;
            int offsets = shifts + 2 * segments;
            for (int s = 0; s < segments; s++)
            {
                int start = UShort(one, starts + 2 * s);
                int end = UShort(one, ends + 2 * s);
                int offset = UShort(one, offsets + 2 * s);
                for (int code = start; code <= end && code < char.MaxValue; code++)
                {
                    int glyph = offset == 0 ? code : UShort(one, offsets + 2 * s + offset + 2 * (code - start));
                    glyphs[code] = glyph == 0 ? (ushort)0 : (ushort)(glyph + UShort(one, shifts + 2 * s));
                }
            }
            return;
        }
        throw new InvalidDataException("it has no usable character map");
    }

    static ReadOnlySpan<byte> Table(ReadOnlySpan<byte> file, string name)
    {
        for (int i = 0; i < UShort(file, 4); i++)
            if (Encoding.ASCII.GetString(file.Slice(12 + 16 * i, 4)) == name)
                return TableAt(file, i);
        throw new InvalidDataException($"it has no table \"{name}\"");
    }

    static ReadOnlySpan<byte> TableAt(ReadOnlySpan<byte> file, int number)
    {
        var entry = file[(12 + 16 * number)..];
        return file.Slice((int)BinaryPrimitives.ReadUInt32BigEndian(entry[8..]),
            (int)BinaryPrimitives.ReadUInt32BigEndian(entry[12..]));
    }

    static int Short(ReadOnlySpan<byte> bytes, int at) => BinaryPrimitives.ReadInt16BigEndian(bytes[at..]);
    static int UShort(ReadOnlySpan<byte> bytes, int at) => BinaryPrimitives.ReadUInt16BigEndian(bytes[at..]);
}
