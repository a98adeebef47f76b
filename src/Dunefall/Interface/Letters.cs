using System.IO;
using Raylib_cs;
using Font = Dunefall.Engine.Interface.Text.Font;

namespace Dunefall.Interface;

/// <summary>Draws letters into the atlas. Each one can also have a thicker picture, which is drawn behind it as its
/// outline.</summary>
sealed unsafe class Letters(PictureAtlas atlas)
{
    const int UsualPixels = 64;
    const int BorderPixels = 1;

    /// <summary>Width of an outline, as a share of the text size.</summary>
    const float OutlineWidth = 0.1f;

    readonly Dictionary<(Font, int code, bool isOutline), Letter> letters = [];
    readonly Dictionary<Font, byte[]> files = [];

    /// <summary>Number of expected letters that have been drawn in advance.</summary>
    int drawnAhead;
    /// <summary>The letters that the player's language needs.</summary>
    string expected = "";

    public void Clear()
    {
        letters.Clear();
        drawnAhead = 0;
    }

    /// <summary>Draws the next letter that the player's language needs. Returns false if all of them are
    /// drawn.</summary>
    public bool PrepareNext()
    {
        if (!ReferenceEquals(expected, Font.Letters))
        {
            expected = Font.Letters;
            drawnAhead = 0;
        }
        if (drawnAhead == expected.Length)
            return false;
        Find(Font.Usual, expected[drawnAhead++]);
        return true;
    }

    /// <summary>Returns the letter's picture, or null if there is nothing to see, as with a space.</summary>
    public Letter? Find(Font font, int code, bool isOutline = false)
    {
        if (!letters.TryGetValue((font, code, isOutline), out var letter))
            letters[(font, code, isOutline)] = letter = Draw(font, code, isOutline);
        return letter.Size.X > 0 ? letter : null;
    }

    Letter Draw(Font font, int code, bool isOutline)
    {
        if (code == ' ' || !font.Has(code))
            return default;
        if (!files.TryGetValue(font, out var file))
            files[font] = file = File.ReadAllBytes(font.File);
        int size = UsualPixels * atlas.Detail;
        GlyphInfo* glyph;
        fixed (byte* data = file)
            glyph = Raylib.LoadFontData(data, file.Length, size, &code, 1, FontType.Default);
        var image = glyph->Image;
        Letter letter = default;
        if (image.Data != null && image.Width > 0)
        {
            float outline = isOutline ? OutlineWidth * size : 0;
            int border = BorderPixels + (int)outline;
            var stencil = Spread(new ReadOnlySpan<byte>(image.Data, image.Width * image.Height), image.Width,
                image.Height, border);
            if (isOutline)
                stencil.Fatten(outline);
            var corner =
                new Vector2(glyph->OffsetX - border, font.Ascent * size - glyph->OffsetY + border - stencil.Height);
            letter = new Letter(atlas.Add(stencil.ToPixels(), stencil.Width, stencil.Height), corner / size,
                new Vector2(stencil.Width, stencil.Height) / size);
        }
        Raylib.UnloadFontData(glyph, 1);
        return letter;
    }

    static Stencil Spread(ReadOnlySpan<byte> image, int width, int height, int border)
    {
        var stencil = new Stencil(width + 2 * border, height + 2 * border);
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++)
                stencil[x + border, y + border] = image[y * width + x] / 255f;
        return stencil;
    }
}
