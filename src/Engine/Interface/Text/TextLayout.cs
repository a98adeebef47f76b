using System.Runtime.InteropServices;
using System.Text;

namespace Dunefall.Engine.Interface.Text;

/// <summary>A letter, and where it begins on the baseline. If it has a tint, that
/// replaces the text's own colour.</summary>
public readonly record struct PlacedLetter(int Code, Vector2 Pen, Colour? Tint);

/// <summary>Works out where the letters of a text stand in its rectangle.</summary>
public sealed class TextLayout
{
    /// <summary>Factor by which the text shrinks in each attempt to fit it in.</summary>
    const float ShrinkFactor = 0.95f;

    readonly List<Letter> letters = [];
    readonly List<Line> lines = [];
    readonly List<PlacedLetter> placed = [];
    string? text;
    Font? font;
    Font? usual;
    Request done;

    readonly record struct Letter(int Code, Colour? Tint, float Advance);
    readonly record struct Line(int Start, int End, float Width);
    readonly record struct Request(string Text, Font Usual, Rect Area, float Size, float MinSize, bool Wraps,
        Alignment Across, VerticalAlignment Down);

    public Font Font => font ??= Font.Usual;

    /// <summary>Text size after shrinking.</summary>
    public float Size { get; private set; }

    public ReadOnlySpan<PlacedLetter> Letters => CollectionsMarshal.AsSpan(placed);

    /// <summary>Returns width and height of the text at size 1, without breaking lines.</summary>
    internal Vector2 Measure(string wanted)
    {
        Read(wanted);
        Break(float.PositiveInfinity);
        done = default;
        return new Vector2(Widest(), lines.Count);
    }

    internal void Place(Label label, Rect area)
    {
        var request = new Request(label.text, Font.Usual, area, label.size, label.minSize, label.wraps, label.alignment,
            label.verticalAlignment);
        if (request == done)
            return;
        Read(label.text);
        Size = label.size;
        BreakInto(area, label.wraps);
        if (label.minSize > 0)
            while (Size > label.minSize && !Fits(area))
            {
                Size = MathF.Max(label.minSize, Size * ShrinkFactor);
                BreakInto(area, label.wraps);
            }
        PlaceLines(area, label.alignment, label.verticalAlignment);
        done = request;
    }

    void BreakInto(Rect area, bool wraps) => Break(wraps ? area.Width / Size : float.PositiveInfinity);

    bool Fits(Rect area) => lines.Count * Size <= area.Height + 0.01f && Widest() * Size <= area.Width + 0.01f;

    float Widest()
    {
        float widest = 0;
        foreach (var line in lines)
            widest = MathF.Max(widest, line.Width);
        return widest;
    }

    void PlaceLines(Rect area, Alignment across, VerticalAlignment down)
    {
        placed.Clear();
        float free = area.Height - lines.Count * Size;
        float top =
            area.Max.Y - free * down switch { VerticalAlignment.Top => 0, VerticalAlignment.Middle => 0.5f, _ => 1 };
        foreach (var line in lines)
        {
            float x = area.X + (area.Width - line.Width * Size)
                * across switch { Alignment.Left => 0, Alignment.Centre => 0.5f, _ => 1 };
            for (int i = line.Start; i < line.End; i++)
            {
                placed.Add(
                    new PlacedLetter(letters[i].Code, new Vector2(x, top - Font.Ascent * Size), letters[i].Tint));
                x += letters[i].Advance * Size;
            }
            top -= Size;
        }
    }

    /// <summary>Breaks the text into lines. A line ends at a line break or, before it gets too wide, at the best place
    /// for it: see <see cref="LineEnd"/>.</summary>
    void Break(float width)
    {
        lines.Clear();
        var best = LineEnd.None;
        int start = 0;
        int end = 0;
        int goesOn = 0;
        float length = 0;
        float lengthAtEnd = 0;
        for (int i = 0; i < letters.Count; i++)
        {
            int code = letters[i].Code;
            if (code == '\n')
            {
                AddLast(new Line(start, i, length));
                start = i + 1;
                best = LineEnd.None;
                length = 0;
                continue;
            }
            var kind = i > start || code == ' ' ? EndBefore(i, isShort: length < width / 2) : LineEnd.None;
            if (kind != LineEnd.None && kind >= best)
            {
                best = kind;
                end = i;
                goesOn = code == ' ' ? i + 1 : i;
                lengthAtEnd = length;
            }
            length += letters[i].Advance;
            if (length <= width || best == LineEnd.None || code == ' ')
                continue;
            lines.Add(new Line(start, end, lengthAtEnd));
            start = goesOn;
            best = LineEnd.None;
            length = 0;
            i = goesOn - 1;
        }
        AddLast(new Line(start, letters.Count, length));
    }

    /// <summary>How good a place is to end a line, from impossible to best. East Asian texts have no spaces. Their
    /// lines may end between any two letters, but they read better if no word is cut, and best if a line ends after a
    /// punctuation mark and isn't short.</summary>
    enum LineEnd
    {
        None,
        WithinWord,
        Word,
        Clause,
    }

    LineEnd EndBefore(int place, bool isShort)
    {
        int code = letters[place].Code;
        if (code == ' ')
            return LineEnd.Word;
        if (!IsEastAsian(code) || code == 'ー')
            return LineEnd.None;
        int before = letters[place - 1].Code;
        if (before is '。' or '、' or '！' or '？' or '，' or '：')
            return isShort ? LineEnd.Word : LineEnd.Clause;
        // Hiragana endings and particles close a Japanese word, so another script usually begins the next one. The
        // polite prefix "お" is an exception: it belongs to the word after it.
        bool beginsWord = IsHiragana(before) && !IsHiragana(code) && before != 'お';
        return beginsWord ? LineEnd.Word : LineEnd.WithinWord;
    }

    /// <summary>Adds the last line of a paragraph. If that line has only a single East Asian letter, one
    /// more letter moves down to it.</summary>
    void AddLast(Line last)
    {
        if (lines.Count > 0 && lines[^1] is var above && above.End == last.Start && CountEastAsian(last) == 1)
        {
            int moved = above.End - 1;
            while (moved > above.Start && !IsEastAsian(letters[moved].Code))
                moved--;
            float width = 0;
            for (int i = moved; i < above.End; i++)
                width += letters[i].Advance;
            if (moved > above.Start)
            {
                lines[^1] = new Line(above.Start, moved, above.Width - width);
                last = new Line(moved, last.End, last.Width + width);
            }
        }
        lines.Add(last);
    }

    int CountEastAsian(Line line)
    {
        int count = 0;
        for (int i = line.Start; i < line.End; i++)
            count += IsEastAsian(letters[i].Code) ? 1 : 0;
        return count;
    }

    static bool IsEastAsian(int code) => code is >= 0x3040 and < 0xA000;
    static bool IsHiragana(int code) => code is >= 0x3040 and < 0x30A0;

    void Read(string wanted)
    {
        if (ReferenceEquals(wanted, text) && ReferenceEquals(usual, Font.Usual))
            return;
        text = wanted;
        usual = Font.Usual;
        font = Font.For(wanted);
        letters.Clear();
        Colour? tint = null;
        for (int i = 0; i < wanted.Length;)
        {
            if (wanted[i] == '<' && ColourTag.Read(wanted.AsSpan(i), ref tint) is > 0 and var length)
            {
                i += length;
                continue;
            }
            Rune.DecodeFromUtf16(wanted.AsSpan(i), out var letter, out int used);
            i += used;
            if (letter.Value != '\r')
                letters.Add(new Letter(letter.Value, tint, letter.Value == '\n' ? 0 : Font.Advance(letter.Value)));
        }
    }
}
