using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;

namespace Dunefall.Interface;

/// <summary>Draws pictures in the coordinates of one interface element, and cuts off what lies outside its visible
/// part.</summary>
sealed class Pen(InkBatch batch)
{
    Matrix4x4 toClip;
    Vector2 min;
    Vector2 max;
    float alpha;

    /// <summary>Pixels on the screen for each unit of the element.</summary>
    float pixelsPerUnit;

    /// <summary>Heights towards which pictures fade out, for example at the ends of a list that can be
    /// scrolled.</summary>
    float softBottom;
    float softTop;
    float softness;

    /// <summary>Starts drawing an element. All coordinates from now on are its own.</summary>
    public void Begin(in CanvasElement element, in Matrix4x4 canvasToClip)
    {
        toClip = element.Place * canvasToClip;
        alpha = element.Alpha;
        pixelsPerUnit = PixelsPerUnit();
        min = element.Clip.Min;
        max = element.Clip.Max;
        softness = 0;
        if (element.Clip == Clip.None)
            return;
        Vector2 scale = new(element.Place.M11, element.Place.M22);
        Vector2 shift = new(element.Place.M41, element.Place.M42);
        min = (min - shift) / scale;
        max = (max - shift) / scale;
        softBottom = min.Y;
        softTop = max.Y;
        softness = element.Clip.Softness / scale.Y;
    }

    /// <summary>Shows nothing outside these two corners from now on.</summary>
    public void Limit(Vector2 from, Vector2 to)
    {
        min = Vector2.Max(min, from);
        max = Vector2.Min(max, to);
    }

    public void Draw(Rect area, Picture picture, Colour colour) =>
        Draw(area, picture.At(area.Height * pixelsPerUnit), colour);

    public void Draw(Rect area, Patch patch, Colour colour)
    {
        if (softness <= 0)
        {
            Draw(area, patch, colour, min.Y, max.Y);
            return;
        }
        Draw(area, patch, colour, min.Y, MathF.Min(max.Y, softBottom + softness));
        Draw(area, patch, colour, MathF.Max(min.Y, softBottom + softness), MathF.Min(max.Y, softTop - softness));
        Draw(area, patch, colour, MathF.Max(min.Y, softTop - softness), max.Y);
    }

    /// <summary>Draws a rounded rectangle from the picture of a disc. Its corners keep their size, while the disc's
    /// middle is stretched between them.</summary>
    public void DrawRounded(Rect area, Picture picture, float radius, Colour colour)
    {
        radius = MathF.Min(radius, MathF.Min(area.Width, area.Height) / 2);
        var disc = picture.At(2 * radius * pixelsPerUnit);
        ReadOnlySpan<float> x = [area.X, area.X + radius, area.X + area.Width - radius, area.X + area.Width];
        ReadOnlySpan<float> y = [area.Y + area.Height, area.Y + area.Height - radius, area.Y + radius, area.Y];
        ReadOnlySpan<float> on = [0, 0.5f, 0.5f, 1];
        for (int row = 0; row < 3; row++)
            for (int column = 0; column < 3; column++)
                if (x[column + 1] > x[column] && y[row] > y[row + 1])
                    Draw(new Rect(x[column], y[row + 1], x[column + 1] - x[column], y[row] - y[row + 1]),
                        disc.Part(new Vector2(on[column], on[row]), new Vector2(on[column + 1], on[row + 1])), colour);
    }

    void Draw(Rect area, Patch patch, Colour colour, float bottom, float top)
    {
        Vector2 from = Vector2.Max(area.Min, new Vector2(min.X, bottom));
        Vector2 to = Vector2.Min(area.Max, new Vector2(max.X, top));
        if (to.X <= from.X || to.Y <= from.Y)
            return;
        if (from != area.Min || to != area.Max)
            patch = patch.Part(Share(area, from.X, to.Y), Share(area, to.X, from.Y));
        uint upper = InkVertex.Pack(colour, alpha * Fade(to.Y));
        uint lower = InkVertex.Pack(colour, alpha * Fade(from.Y));
        var quad = batch.Add(patch.Texture);
        quad[0] = Corner(from.X, to.Y, patch.From, upper);
        quad[1] = Corner(to.X, to.Y, new Vector2(patch.To.X, patch.From.Y), upper);
        quad[2] = Corner(to.X, from.Y, patch.To, lower);
        quad[3] = Corner(from.X, from.Y, new Vector2(patch.From.X, patch.To.Y), lower);
    }

    float Fade(float y) => softness <= 0 ? 1 : Math.Clamp(MathF.Min(y - softBottom, softTop - y) / softness, 0, 1);

    /// <summary>Draws a part of the picture that is shaped like a slice of cake, clockwise from the top.</summary>
    public void DrawSlice(Rect area, Picture picture, float share, Colour colour)
    {
        const int slices = 8;
        var patch = picture.At(area.Height * pixelsPerUnit);
        uint ink = InkVertex.Pack(colour, alpha);
        for (int i = 0; i < slices && share * slices > i; i++)
        {
            var quad = batch.Add(patch.Texture);
            quad[0] = OnPatch(area, patch, new Vector2(0.5f), ink);
            quad[1] = OnPatch(area, patch, Edge(i / (float)slices), ink);
            quad[2] = quad[3] = OnPatch(area, patch, Edge(MathF.Min(share, (i + 1) / (float)slices)), ink);
        }
    }

    /// <summary>Returns how many pixels of the screen one unit of the element takes. On a panel that lies flat, heights
    /// look shorter than widths, so the larger number counts.</summary>
    float PixelsPerUnit()
    {
        Vector2 origin = OnScreen(0, 0);
        Vector2 right = OnScreen(1, 0);
        Vector2 up = OnScreen(0, 1);
        return MathF.Max(Vector2.Distance(origin, right), Vector2.Distance(origin, up));
    }

    Vector2 OnScreen(float x, float y)
    {
        var at = Vector4.Transform(new Vector4(x, y, 0, 1), toClip);
        return new Vector2(at.X * Screen.Width, at.Y * Screen.Height) / (2 * at.W);
    }

    /// <summary>Returns where the hand of a clock meets the picture's border, counted from the upper left corner. Both
    /// numbers are shares of the picture's width and height.</summary>
    static Vector2 Edge(float turn)
    {
        var hand = new Vector2(MathF.Sin(turn * MathF.Tau), -MathF.Cos(turn * MathF.Tau));
        return new Vector2(0.5f) + hand / MathF.Max(MathF.Abs(hand.X), MathF.Abs(hand.Y)) / 2;
    }

    InkVertex OnPatch(Rect area, Patch patch, Vector2 share, uint ink) =>
        Corner(area.X + area.Width * share.X, area.Y + area.Height * (1 - share.Y), patch.Part(share, share).From, ink);

    InkVertex Corner(float x, float y, Vector2 onTexture, uint ink) =>
        new(Vector4.Transform(new Vector4(x, y, 0, 1), toClip), onTexture, ink);

    /// <summary>Converts a point to shares of the area's width and height, counted from the upper left
    /// corner.</summary>
    static Vector2 Share(Rect area, float x, float y) =>
        new((x - area.X) / area.Width, (area.Y + area.Height - y) / area.Height);
}
