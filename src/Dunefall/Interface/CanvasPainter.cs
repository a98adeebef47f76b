using System.Diagnostics;
using Dunefall.Drawing;
using Dunefall.Engine.Interface;
using Raylib_cs;
using Image = Dunefall.Engine.Interface.Image;

namespace Dunefall.Interface;

/// <summary>Draws the interface over the scene.</summary>
sealed class CanvasPainter : IDisposable
{
    /// <summary>How far an outline is drawn below its letter, as a share of the text size. This makes the letters look
    /// heavier.</summary>
    const float OutlineDrop = 0.035f;

    /// <summary>Time that each frame may spend on pictures that will be needed later.</summary>
    static readonly TimeSpan workAhead = TimeSpan.FromMilliseconds(3);

    readonly InkBatch batch = new();
    readonly Pen pen;
    readonly View eye = new();
    readonly PictureAtlas atlas = new();
    readonly Letters letters;
    readonly Icons icons;
    readonly Pictograms pictograms;
    BasicShapes? shapes;
    int spritesAhead;

    BasicShapes Shapes => shapes ??= new BasicShapes(atlas);

    public CanvasPainter()
    {
        pen = new Pen(batch);
        letters = new Letters(atlas);
        icons = new Icons(atlas);
        pictograms = new Pictograms(atlas);
    }

    /// <summary>Reads what every canvas shows, and draws the pictures that are missing. This has to happen before the
    /// scene is drawn. Otherwise the graphics card would have to finish the scene each time a picture is
    /// drawn.</summary>
    public void Prepare()
    {
        if (atlas.Refresh())
            ForgetPictures();
        long start = Stopwatch.GetTimestamp();
        while (Stopwatch.GetElapsedTime(start) < workAhead && (letters.PrepareNext() || PrepareNextSprite()))
        {
        }
        Gather();
        batch.Upload();
    }

    /// <summary>Draws what <see cref="Prepare"/> has read.</summary>
    public void Draw()
    {
        // OpenGL's numbers for adding colours that are already multiplied by their alpha.
        const int one = 1;
        const int oneMinusAlpha = 0x303;
        const int sum = 0x8006;
        Rlgl.DrawRenderBatchActive();
        Rlgl.SetBlendFactors(one, oneMinusAlpha, sum);
        Rlgl.SetBlendMode(BlendMode.Custom);
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableDepthMask();
        batch.Draw();
        Rlgl.EnableDepthMask();
        Rlgl.DisableDepthTest();
        Rlgl.EnableBackfaceCulling();
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }

    public void Dispose()
    {
        icons.Dispose();
        batch.Dispose();
        atlas.Dispose();
    }

    void ForgetPictures()
    {
        letters.Clear();
        icons.Clear();
        pictograms.Clear();
        shapes = null;
        spritesAhead = 0;
        // Draws pictures until the first model is among them. The graphics driver needs longest for that one, and
        // nothing on the screen moves yet.
        while (PrepareNextSprite() && Sprite.All[spritesAhead - 1].Kind != SpriteKind.Icon)
        {
        }
    }

    /// <summary>Draws the next of the pictures that the game may show later. Returns false if all of them are
    /// drawn.</summary>
    bool PrepareNextSprite()
    {
        if (spritesAhead == Sprite.All.Count)
            return false;
        var sprite = Sprite.All[spritesAhead++];
        if (sprite.Kind == SpriteKind.Icon)
            icons.Find(sprite.Name);
        else if (sprite.Kind == SpriteKind.Pictogram)
            pictograms.Find(sprite.Name);
        return true;
    }

    void Gather()
    {
        batch.Clear();
        Canvas? canvas = null;
        var toClip = Matrix4x4.Identity;
        foreach (ref readonly var element in CanvasRunner.Elements)
        {
            if (element.Graphic is not { } graphic || element.Alpha <= 0)
                continue;
            if (!ReferenceEquals(canvas, element.Canvas))
            {
                canvas = element.Canvas;
                toClip = ToClip(canvas);
                batch.IsHiddenByThings = canvas.isHiddenByThings;
            }
            pen.Begin(element, toClip);
            if (graphic is Label label)
                Draw(label);
            else if (graphic is Image { sprite: { } sprite } image)
                Draw(image, sprite, element.Area);
        }
    }

    Matrix4x4 ToClip(Canvas canvas)
    {
        if (!canvas.isInWorld)
            return Matrix4x4.CreateScale(2 / Canvas.ScreenSize.X, 2 / Canvas.ScreenSize.Y, 0);
        if (canvas.Seer is not { } camera)
            return default;
        eye.Read(camera, DrawTarget.Window);
        return canvas.transform.LocalToWorld * eye.ToClip;
    }

    void Draw(Image image, Sprite sprite, Rect area)
    {
        var picture = sprite.Kind switch
        {
            SpriteKind.Rounded => Shapes.Disc,
            SpriteKind.Soft => Shapes.SoftDisc,
            SpriteKind.Ring => Shapes.Ring,
            SpriteKind.Icon => icons.Find(sprite.Name, image),
            SpriteKind.Pictogram => pictograms.Find(sprite.Name, image),
            _ => Shapes.White,
        };
        if (image.keepsAspect)
        {
            float side = MathF.Min(area.Width, area.Height);
            area = new Rect(area.Centre.X - side / 2, area.Centre.Y - side / 2, side, side);
        }
        if (image.fill == FillMethod.Radial && image.fillAmount < 1)
        {
            pen.DrawSlice(area, picture, image.fillAmount, image.colour);
            return;
        }
        var shown = Filled(image, area);
        bool isRounded = sprite.Kind is SpriteKind.Rounded or SpriteKind.Soft or SpriteKind.Ring;
        bool isPill = isRounded && sprite.Radius >= MathF.Min(area.Width, area.Height) / 2;
        if (shown != area && !isPill)
            pen.Limit(shown.Min, shown.Max);
        if (isRounded)
            pen.DrawRounded(isPill ? shown : area, picture, sprite.Radius, image.colour);
        else
            pen.Draw(area, picture, image.colour);
    }

    static Rect Filled(Image image, Rect area)
    {
        float share = Math.Clamp(image.fillAmount, 0, 1);
        float width = area.Width * share;
        float height = area.Height * share;
        return image.fill switch
        {
            FillMethod.FromLeft => area with { Width = width },
            FillMethod.FromRight => area with { X = area.X + area.Width - width, Width = width },
            FillMethod.FromBottom => area with { Height = height },
            FillMethod.FromTop => area with { Y = area.Y + area.Height - height, Height = height },
            _ => area,
        };
    }

    void Draw(Label label)
    {
        var layout = label.Layout;
        if (label.outline is { } outline)
            foreach (var placed in layout.Letters)
                Draw(
                    letters.Find(layout.Font, placed.Code, isOutline: true),
                    placed.Pen - new Vector2(0, OutlineDrop * layout.Size),
                    layout.Size,
                    outline.WithAlpha(outline.A * label.colour.A));
        foreach (var placed in layout.Letters)
            Draw(
                letters.Find(layout.Font, placed.Code),
                placed.Pen,
                layout.Size,
                placed.Tint is { } tint ? tint.WithAlpha(tint.A * label.colour.A) : label.colour);
    }

    void Draw(Letter? letter, Vector2 at, float size, Colour colour)
    {
        if (letter is not var (picture, corner, extent))
            return;
        corner = at + corner * size;
        extent = extent * size;
        pen.Draw(new Rect(corner.X, corner.Y, extent.X, extent.Y), picture, colour);
    }
}
