using Dunefall.Engine.Running;

namespace Dunefall.Interface;

/// <summary>Draws the small symbols on buttons. Each one is 80 by 80 units large, counted from its middle, with y
/// pointing up.</summary>
sealed class Pictograms(PictureAtlas atlas)
{
    const float SideUnits = 80;
    const int UsualPixels = 96;

    static readonly Colour white = Colour.White;
    static readonly Colour gold = Colour.Hex("#E08E1B");
    static readonly Colour sand = Colour.Hex("#FBC67D");
    static readonly Colour shade = Colour.Hex("#EBA765");
    static readonly Colour light = Colour.Hex("#FFE9A8");
    static readonly Colour coral = Colour.Hex("#C4423A");
    static readonly Colour paper = Colour.Hex("#FFE3C9");
    static readonly Colour plum = Colour.Hex("#4A2C4E");

    readonly Dictionary<string, Picture> known = [];

    public void Clear() => known.Clear();

    public Picture Find(string name, EngineObject? wantedBy = null)
    {
        if (!known.TryGetValue(name, out var picture))
        {
            int side = UsualPixels * atlas.Detail;
            known[name] = picture = atlas.Add(Paint(name, side, wantedBy), side, side);
        }
        return picture;
    }

    /// <summary>Returns the pixels of a picture, four bytes for each.</summary>
    internal static byte[] Paint(string name, int side, EngineObject? wantedBy = null)
    {
        var drawing = new Drawing(side);
        Draw(drawing, name, wantedBy);
        return drawing.ToPixels();
    }

    static void Draw(Drawing it, string name, EngineObject? wantedBy)
    {
        switch (name)
        {
            case "gear":
                for (int i = 0; i < 4; i++)
                    it.Box(0, 0, 15, 66, 3, white, 45 * i);
                it.Disc(0, 0, 25, white);
                it.Hole(0, 0, 11);
                break;
            case "map":
                for (int i = 0; i < 3; i++)
                    it.Box(-22 + 22 * i, i == 1 ? -4 : 4, 23, 48, 4, i == 1 ? paper : white);
                it.Disc(10, 8, 11, coral);
                it.Disc(10, 8, 5, white);
                for (int i = 0; i < 3; i++)
                    it.Disc(-22 + 10 * i, -14 + 5 * i, 3.5f, coral);
                break;
            case "bag":
                it.Box(0, 27, 26, 22, 10, white);
                it.Hole(0, 27, 6);
                it.Box(0, -3, 60, 58, 20, white);
                it.Box(0, -13, 40, 22, 9, gold);
                it.Box(0, -6, 40, 9, 4, light);
                it.Box(0, -12, 10, 12, 4, white);
                break;
            case "plus":
                it.Box(0, 0, 56, 16, 7, white);
                it.Box(0, 0, 16, 56, 7, white);
                break;
            case "minus":
                it.Box(0, 0, 56, 16, 7, white);
                break;
            case "close":
                it.Box(0, 0, 62, 16, 7, white, 45);
                it.Box(0, 0, 62, 16, 7, white, -45);
                break;
            case "check":
                it.Box(-16, -8, 34, 16, 7, white, -45);
                it.Box(10, 3, 60, 16, 7, white, 45);
                break;
            case "arrow":
                it.Triangle(new(-30, -22), new(30, -22), new(0, 28), 4, white);
                break;
            case "enter":
                it.Box(8, -10, 44, 12, 5, white);
                it.Box(24, 7, 12, 46, 5, white);
                it.Triangle(new(-30, -10), new(-8, 8), new(-8, -28), 4, white);
                break;
            case "play":
                it.Triangle(new(-18, -28), new(-18, 28), new(28, 0), 4, white);
                break;
            case "pause":
                it.Box(-13, 0, 16, 54, 5, white);
                it.Box(13, 0, 16, 54, 5, white);
                break;
            case "lock":
                it.Box(0, 10, 38, 50, 19, white);
                it.Hole(0, 12, 10);
                it.Box(0, -12, 54, 40, 9, white);
                it.Disc(0, -11, 6, gold);
                break;
            case "hand":
                foreach (var (edge, colour) in new[] { (8f, plum), (0f, white) })
                {
                    it.Box(-9, 9.5f, 15 + edge, 50 + edge, 7.5f + edge / 2, colour);
                    it.Box(-22, -16.5f, 14 + edge, 34 + edge, 7 + edge / 2, colour, 38);
                    it.Box(4, -16.5f, 42 + edge, 36 + edge, 13 + edge / 2, colour);
                }
                it.Box(0, -0.5f, 3, 12, 1.5f, paper);
                it.Box(11, -1.5f, 3, 12, 1.5f, paper);
                break;
            case "film":
                it.Box(0, 0, 68, 50, 9, white);
                it.Triangle(new(-9, -14), new(-9, 14), new(15, 0), 3, coral);
                break;
            case "clock":
                it.Disc(0, 0, 35, white);
                it.Hole(0, 0, 25);
                it.Box(0, 8, 8, 22, 4, white);
                it.Box(7, 0, 20, 8, 4, white);
                break;
            case "search":
                it.Box(18, -18, 36, 15, 7, white, -45);
                it.Disc(-7, 7, 27, white);
                it.Hole(-7, 7, 16);
                break;
            case "home":
                it.Triangle(new(-30, 2), new(30, 2), new(0, 28), 5, white);
                it.Box(0, -14, 46, 36, 6, white);
                it.Box(0, -21, 15, 24, 5, coral);
                break;
            case "skip":
                it.Triangle(new(-31, -22), new(-31, 22), new(-3, 0), 4, white);
                it.Triangle(new(2, -22), new(2, 22), new(30, 0), 4, white);
                break;
            case "star":
                for (int i = 0; i < 5; i++)
                {
                    var turn = Matrix3x2.CreateRotation(72 * i * Angles.ToRadians);
                    it.Triangle(Vector2.Transform(new(0, 34), turn), Vector2.Transform(new(-13, 11), turn),
                        Vector2.Transform(new(13, 11), turn), 4, white);
                }
                it.Disc(0, 0, 18, white);
                break;
            case "help":
                it.Triangle(new(-8, 30), new(8, 30), new(0, -8), 5, coral);
                it.Disc(0, -27, 9, coral);
                break;
            case "bolt":
                it.Triangle(new(10, 35.5f), new(-24, -6), new(8, -2), 3, gold);
                it.Triangle(new(-10, -35.5f), new(24, 6), new(-8, 2), 3, gold);
                it.Triangle(new(8, 31), new(-19, -4), new(-6, -3), 2, light);
                it.Triangle(new(-8, -30), new(6, 4), new(-5, 2), 2, light);
                break;
            case "dune":
                it.Triangle(new(-36, -36), new(36, -36), new(2, 4), 3, sand);
                it.Triangle(new(10, -36), new(36, -36), new(3, 3), 2.5f, shade);
                break;
            case "ribbon end":
                it.Triangle(new(-34, 34), new(34, 34), new(34, -34), 2, white);
                it.Triangle(new(-34, -34), new(34, 34), new(34, -34), 2, white);
                break;
            default:
                Log.Error($"There is no pictogram \"{name}\", so a box takes its place", wantedBy);
                it.Box(0, 0, 40, 40, 6, white);
                break;
        }
    }

    /// <summary>A picture made of shapes that are laid over each other. Their edges are smooth.</summary>
    sealed class Drawing(int side)
    {
        readonly float pixelsPerUnit = side / SideUnits;
        readonly Vector4[] pixels = new Vector4[side * side];

        public void Disc(float x, float y, float radius, Colour colour) =>
            Lay(colour.ToVector(), p => Vector2.Distance(p, new Vector2(x, y)) - radius);

        /// <summary>Removes everything inside a circle.</summary>
        public void Hole(float x, float y, float radius) =>
            Lay(Vector4.Zero, p => Vector2.Distance(p, new Vector2(x, y)) - radius);

        public void Box(float x, float y, float width, float height, float radius, Colour colour, float degrees = 0)
        {
            var turn = Matrix3x2.CreateRotation(-degrees * Angles.ToRadians);
            var half = new Vector2(width, height) / 2 - new Vector2(radius);
            Lay(colour.ToVector(), p =>
            {
                var q = Vector2.Abs(Vector2.Transform(p - new Vector2(x, y), turn)) - half;
                return Vector2.Max(q, Vector2.Zero).Length() + MathF.Min(MathF.Max(q.X, q.Y), 0) - radius;
            });
        }

        public void Triangle(Vector2 a, Vector2 b, Vector2 c, float radius, Colour colour)
        {
            float turn = MathF.Sign(Cross(b - a, c - a));
            Lay(colour.ToVector(), p =>
            {
                bool inside = turn * Cross(b - a, p - a) >= 0 && turn * Cross(c - b, p - b) >= 0
                    && turn * Cross(a - c, p - c) >= 0;
                float edge = MathF.Min(ToLine(p, a, b), MathF.Min(ToLine(p, b, c), ToLine(p, c, a)));
                return (inside ? -edge : edge) - radius;
            });
        }

        public byte[] ToPixels()
        {
            var bytes = new byte[pixels.Length * 4];
            for (int i = 0; i < bytes.Length; i++)
                bytes[i] = (byte)(Math.Clamp(pixels[i / 4][i % 4], 0, 1) * 255 + 0.5f);
            return bytes;
        }

        /// <summary>Lays a shape over the picture. <paramref name="distance"/> returns how far a point is outside the
        /// shape, and negative numbers inside it.</summary>
        void Lay(Vector4 colour, Func<Vector2, float> distance)
        {
            for (int y = 0; y < side; y++)
                for (int x = 0; x < side; x++)
                {
                    var point = new Vector2(x + 0.5f - side / 2, side / 2 - y - 0.5f) / pixelsPerUnit;
                    float cover = Math.Clamp(0.5f - distance(point) * pixelsPerUnit, 0, 1);
                    if (cover > 0)
                        pixels[y * side + x] = Vector4.Lerp(pixels[y * side + x], colour, cover);
                }
        }

        static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

        static float ToLine(Vector2 p, Vector2 a, Vector2 b)
        {
            var side = b - a;
            return Vector2.Distance(p, a + side * Math.Clamp(Vector2.Dot(p - a, side) / side.LengthSquared(), 0, 1));
        }
    }
}
