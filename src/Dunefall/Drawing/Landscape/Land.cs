using System.Diagnostics;
using Dunefall.Drawing.Gpu;
using Dunefall.Drawing.Lighting;
using Dunefall.Drawing.Things;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Running;
using Raylib_cs;

namespace Dunefall.Drawing.Landscape;

/// <summary>Draws ground and sand. The land is divided into tiles, and each tile has a picture that already contains
/// its light, so drawing a pixel only takes one look at the picture. Tiles that are far away share a coarser picture,
/// the overview.</summary>
sealed class Land : IDisposable
{
    /// <summary>Number of pictures for tiles. Once all are in use, a new tile takes over the picture that hasn't been
    /// needed for the longest time.</summary>
    const int MaxPictures = 48;

    /// <summary>Metres from the camera beyond which the overview is sharp enough. A camera that is this far from the
    /// ground only needs the overview.</summary>
    const float FarMetres = 45;

    /// <summary>Tiles of the overview that can be painted in one frame, because each is small.</summary>
    const int OverviewTilesPerFrame = 16;

    /// <summary>Tiles just outside the view that are prepared in one frame. Otherwise a rising camera would suddenly
    /// see a whole row of new tiles, which take too long for one frame.</summary>
    const int TilesAheadPerFrame = 2;

    /// <summary>Speed of the camera in metres per second above which only the overview is painted, because tiles leave
    /// the view too quickly.</summary>
    const float FlightSpeed = 14;

    /// <summary>Time for painting in a frame that the player doesn't see.</summary>
    static readonly TimeSpan unseenWork = TimeSpan.FromMilliseconds(25);

    /// <summary>Seconds after which sand that was dug counts as still. Its shadows are updated then.</summary>
    const float SettlingSeconds = 0.4f;

    /// <summary>Draws tiles on which shadows aren't painted yet. It is slow without a graphics card, so it is left out
    /// for all others. Full quality doesn't need it.</summary>
    readonly GpuProgram? corrected;

    /// <summary>Draws tiles on which sand is tinted or blinks.</summary>
    readonly GpuProgram tinted;

    /// <summary>Draws all other tiles.</summary>
    readonly GpuProgram plain;
    readonly LandPainter painter;
    readonly Easel easel;
    readonly ShadeMap shade = new();
    readonly Overview overview = new();
    readonly Meadows meadows = new();
    readonly FieldLooks fields = new();
    readonly LandTile[] tiles = Array.ConvertAll(new LandTile[Grid.Count], static _ => new LandTile());
    int pictures;
    int frame;
    int greening;
    int madeAhead;
    Area stirred = Area.None;
    double stirredAt;
    Ground? ground;
    Grid grid;

    public SandMap Sand { get; } = new();

    public Land(bool isFull, Light light)
    {
        painter = new LandPainter(isFull, light);
        easel = new Easel(isSoftware: !isFull);
        corrected = isFull ? null : new GpuProgram("land", "TINTED", "CORRECTED");
        tinted = isFull ? new GpuProgram("land", "FULL", "TINTED") : new GpuProgram("land", "TINTED");
        plain = isFull ? new GpuProgram("land", "FULL") : new GpuProgram("land");
    }

    /// <summary>Prepares one more part of what painting needs, before there is a scene. Returns false once everything
    /// is ready.</summary>
    public bool PrepareNext() =>
        painter.PrepareNext() || Sand.PrepareNext() || shade.PrepareNext() || overview.PrepareNext();

    public void Begin(Ground? place, Grid on)
    {
        ground = place;
        grid = on;
        Sand.Begin(ground, grid);
        shade.Begin(easel);
        overview.Begin();
        for (int i = 0; i < tiles.Length; i++)
        {
            tiles[i].IsBumpy = true;
            tiles[i].IsBlank = true;
            tiles[i].Unpainted = grid.TileArea(i);
        }
    }

    /// <summary>Updates surfaces and pictures, a little in each frame. Moving sand comes first. A tile without a
    /// picture of its own is drawn with the overview.</summary>
    public void Follow(View view, List<SandSurface> surfaces, StillThings things)
    {
        if (ground is null)
            return;
        frame++;
        Sand.Follow(surfaces);
        fields.Follow(surfaces);
        FollowSand();
        foreach (var area in things.ChangedShadows)
        {
            shade.Forget(grid, area);
            Forget(area.Expand(1));
        }
        meadows.Follow();
        foreach (var band in meadows.Changed)
            Forget(band);

        madeAhead = 0;
        for (int i = 0; i < tiles.Length; i++)
            Look(i, view);
        FollowGreen();
        bool isFlying = view.Speed > FlightSpeed;
        long start = Stopwatch.GetTimestamp();
        while (GoOn(things, isFlying) && Screen.isCovered && Stopwatch.GetElapsedTime(start) < unseenWork)
        {
        }
        Screen.isAtWork = Screen.isCovered && (FindNext() >= 0 || IsFarGroundWaiting());
        FollowUnpaintedShadows(things);
    }

    public void Draw(View view, ShadowMap? shadows)
    {
        if (ground is null)
            return;
        Draw(plain, view, shadows);
        Draw(tinted, view, shadows);
        if (corrected is not null)
            Draw(corrected, view, shadows);
    }

    public void Dispose()
    {
        foreach (var tile in tiles)
        {
            if (tile.Picture != 0)
                Rlgl.UnloadTexture(tile.Picture);
            tile.Dispose();
        }
        overview.Dispose();
        plain.Dispose();
        tinted.Dispose();
        corrected?.Dispose();
        painter.Dispose();
        easel.Dispose();
        shade.Dispose();
        Sand.Dispose();
    }

    void Draw(GpuProgram program, View view, ShadowMap? shadows)
    {
        program.Use();
        view.Describe(program);
        shadows?.Describe(program);
        if (program == corrected)
        {
            program.Set("bakedShadow", painter.ShadowDarkness);
            program.Set("mapCorner", grid.Corner);
            program.SetTexture("unpaintedShadows", shade.Unpainted, 5);
        }
        for (int i = 0; i < tiles.Length; i++)
        {
            var area = grid.TileArea(i);
            if (tiles[i].LastSeen != frame || program != (tiles[i].HasUnpaintedShadows ? corrected
                : fields.IsAnyOn(area) ? tinted : plain))
                continue;
            if (program != plain)
                fields.Describe(program, area);
            bool isSharp = tiles[i].IsSharp;
            program.Set("corner", area.Min);
            program.Set("part", isSharp ? Vector3.UnitZ : Overview.PartOf(i));
            program.SetTexture("picture", isSharp ? tiles[i].Picture : overview.TextureOf(i), 4);
            tiles[i].Draw();
        }
    }

    void Look(int place, View view)
    {
        var tile = tiles[place];
        var bounds = BoundsOf(place);
        if (!ground!.open.Intersects(bounds) || !view.Frustum.Sees(bounds.Expand(Grid.TileSide)))
            return;
        tile.IsFar = MathF.Max(view.Distance, Vector3.Distance(view.Eye, bounds.Center)) > FarMetres;
        if (!tile.IsFar)
            tile.LastNear = frame;
        bool isSeen = view.Frustum.Sees(bounds);
        bool isOnOverview = (tile.IsBlank || tile.IsFar) && !Screen.isCovered;
        bool isMissing = isOnOverview && (overview.IsBlank(place) || tile.IsGreening && !isSeen);
        if (isSeen)
            tile.LastSeen = frame;
        else if (madeAhead == TilesAheadPerFrame || !tile.IsBumpy && !isMissing)
            return;
        else
            madeAhead++;
        if (tile.IsBumpy)
            tile.Build(place % Grid.Columns, place / Grid.Columns, grid, Sand);
        if (!isMissing)
            return;
        PaintOverview(place);
        // It was painted without its shadows, so it has to be painted again later.
        overview.Forget(place);
    }

    /// <summary>Draws the shadows of things that move or have only just come to rest, until the tiles' pictures show
    /// them.</summary>
    void FollowUnpaintedShadows(StillThings things)
    {
        foreach (var tile in tiles)
            tile.HasUnpaintedShadows = false;
        // While the screen is covered, there is time to paint them.
        if (Screen.isCovered)
            things.Unshaded.Clear();
        if (things.Unshaded.Count > 0)
            shade.DrawUnpainted(grid, things, Sand, easel);
        for (int i = things.Unshaded.Count - 1; i >= 0; i--)
        {
            var shadow = Area.ShadowOf(things.Unshaded[i].Bounds);
            bool isPainted = true;
            for (int place = 0; place < tiles.Length; place++)
                if (tiles[place] is var tile && tile.LastSeen == frame && grid.TileArea(place).Touches(shadow))
                {
                    tile.HasUnpaintedShadows = true;
                    isPainted &= tile.IsSharp ? tile.Unpainted.IsEmpty : !overview.IsStale(place);
                }
            if (isPainted)
                things.Unshaded.RemoveAt(i);
        }
    }

    /// <summary>Updates the pictures of moving sand at once, and its shadows as soon as it lies still.</summary>
    void FollowSand()
    {
        if (!Sand.Changed.IsEmpty)
        {
            Forget(Sand.Changed, isSand: true);
            stirred = stirred.And(Sand.Changed);
            stirredAt = GameTime.time;
        }
        else if (!stirred.IsEmpty && GameTime.time - stirredAt > SettlingSeconds)
        {
            shade.Forget(grid, stirred);
            Forget(stirred);
            stirred = Area.None;
        }
    }

    /// <summary>Paints tiles that turn green under a high camera. The player sees them all at once, so they can't wait
    /// for their turn or for their shadows.</summary>
    void FollowGreen()
    {
        int painted = 0;
        for (int i = 0; i < tiles.Length && painted < OverviewTilesPerFrame && !Screen.isCovered; i++)
        {
            greening = (greening + 1) % tiles.Length;
            var tile = tiles[greening];
            if (!tile.IsGreening || tile.LastSeen != frame || !tile.IsFar && !tile.IsBlank)
                continue;
            PaintOverview(greening);
            // It was painted without its shadows, so it has to be painted again later.
            overview.Forget(greening);
            painted++;
        }
    }

    void Forget(Area area, bool isSand = false)
    {
        for (int i = 0; i < tiles.Length; i++)
            if (grid.TileArea(i).Within(area) is { IsEmpty: false } part)
            {
                Forget(i, part);
                tiles[i].IsBumpy |= isSand;
                tiles[i].IsStirred |= isSand;
            }
    }

    void Forget(Band green)
    {
        for (int i = 0; i < tiles.Length; i++)
            if (grid.TileArea(i) is var area && green.Touches(area))
            {
                Forget(i, green.Area.Within(area));
                tiles[i].IsGreening = true;
                // The old picture shows dry land, so it must not be seen when the camera comes near again.
                tiles[i].IsBlank |= tiles[i].LastNear < frame - 1;
            }
    }

    void Forget(int place, Area part)
    {
        tiles[place].Unpainted = tiles[place].Unpainted.And(part);
        overview.Forget(place);
    }

    /// <summary>Returns the tile to paint next, or −1. Tiles with moving sand and all others take turns.</summary>
    int FindNext() =>
        FindWaiting(isStirred: frame % 2 > 0) is >= 0 and var next ? next : FindWaiting(isStirred: frame % 2 == 0);

    /// <summary>Returns the tile that has waited longest to be painted, or −1 if there is none. Tiles in view come
    /// before those beside it.</summary>
    int FindWaiting(bool isStirred)
    {
        int found = -1;
        bool isFoundSeen = false;
        for (int i = 0; i < tiles.Length; i++)
        {
            var tile = tiles[i];
            if (tile.Unpainted.IsEmpty || tile.LastNear != frame
                || isStirred != (tile.IsStirred && tile.LastSeen == frame))
                continue;
            bool isSeen = tile.LastSeen == frame;
            if (found < 0 || isSeen && !isFoundSeen || isSeen == isFoundSeen
                && tile.LastPainted < tiles[found].LastPainted)
            {
                found = i;
                isFoundSeen = isSeen;
            }
        }
        return found;
    }

    /// <summary>Returns whether the overview is outdated where the player sees it.</summary>
    bool IsFarGroundWaiting() =>
        overview.FindStale(tiles) is >= 0 and var next && tiles[next].LastSeen == frame && tiles[next].IsFar;

    /// <summary>Does the next piece of work: first the shadows on a tile, then its picture. The overview is updated
    /// when nothing else is left. Returns false if there is nothing to do.</summary>
    bool GoOn(StillThings things, bool isFlying)
    {
        int near = isFlying ? -1 : FindNext();
        int next = near < 0 && stirred.IsEmpty ? overview.FindStale(tiles) : near;
        if (next < 0)
            return false;
        if (shade.Refresh(next, grid, things, Sand, easel))
            easel.Finish();
        else if (near >= 0)
            Paint(next);
        else
            PaintOverview(next);
        return true;
    }

    void Paint(int place)
    {
        var tile = tiles[place];
        if (tile.Picture == 0)
            tile.Picture = NewPicture();
        easel.Begin(tile.Picture, 0, 0, painter.Side);
        Paint(tile.Unpainted.Within(grid.TileArea(place)), place);
        tile.Unpainted = Area.None;
        tile.IsStirred = false;
        tile.IsBlank = false;
        tile.LastPainted = frame;
    }

    void PaintOverview(int place)
    {
        tiles[place].IsGreening = false;
        overview.BeginPainting(place, easel);
        Paint(grid.TileArea(place), place);
    }

    void Paint(Area part, int place)
    {
        painter.Paint(part, grid.TileArea(place), grid, ground!, meadows.Rings, Sand, shade, easel);
        easel.Finish();
    }

    uint NewPicture()
    {
        int oldest = -1;
        for (int i = 0; i < tiles.Length && pictures >= MaxPictures; i++)
            if (tiles[i].Picture != 0 && tiles[i].LastNear < frame
                && (oldest < 0 || tiles[i].LastNear < tiles[oldest].LastNear))
                oldest = i;
        if (oldest < 0)
        {
            pictures++;
            return Pictures.New(painter.Side, PixelFormat.UncompressedR8G8B8A8);
        }
        uint picture = tiles[oldest].Picture;
        tiles[oldest].Picture = 0;
        tiles[oldest].IsBlank = true;
        tiles[oldest].Unpainted = grid.TileArea(oldest);
        return picture;
    }

    Bounds BoundsOf(int tile)
    {
        var area = grid.TileArea(tile);
        return Bounds.Between(new Vector3(area.Min.X, 0, area.Min.Y),
            new Vector3(area.Max.X, DuneShape.MaxHeight, area.Max.Y));
    }
}
