using System;
using System.Buffers.Binary;
using System.IO;
using System.Text;
using Dunefall.Engine.Assets;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.Interface.Text;

/// <summary>What a TrueType file says about the room its letters take, so that texts are laid out without a window.
/// Lengths are shares of the text size, which is the height of a line.</summary>
public sealed class Font
{
    /// <summary>For Latin and Cyrillic, Japanese, Chinese, Korean. Each is read when it is first needed.</summary>
    public const string Western = "Nunito_900Black.ttf";
    public const string Japanese = "MPLUSRounded1c_800ExtraBold.ttf";
    public const string Chinese = "NotoSansSC_900Black.otf";
    public const string Korean = "NanumSquareRoundEB.ttf";

    static readonly string[] files = [Western, Japanese, Chinese, Korean];
    static readonly Font?[] read = new Font?[files.Length];
    static int usual;

    readonly ushort[] glyphs = new ushort[char.MaxValue + 1];
    readonly float[] advances;

    public string File { get; }

    /// <summary>From the top of a line to the feet of its letters.</summary>
    public float Ascent { get; }

    static Font() => ProcessState.OnReset(static () => (usual, Letters) = (0, ""));

    Font(string file)
    {
        File = AssetFolder.PathOf("fonts/" + file);
        ReadOnlySpan<byte> bytes = System.IO.File.ReadAllBytes(File);
        // Whoever draws the letters relies on a whole file.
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

    /// <summary>That of the player's language.</summary>
    public static Font Usual => At(usual);

    /// <summary>What the texts of his language are made of: whoever draws them can prepare it.</summary>
    public static string Letters { get; private set; } = "";

    /// <summary>From now on texts are written in that font.</summary>
    public static void Choose(string file, string letters) => (usual, Letters) = (Array.IndexOf(files, file), letters);

    /// <summary>The usual one, or the first that has every letter of a text in another language; no text is mixed from
    /// two.</summary>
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

    /// <summary>The map from characters to glyphs, in its one form that every font has.</summary>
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
