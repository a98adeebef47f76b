using System;
using System.Collections.Generic;
using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Running;
using Raylib_cs;

namespace Dunefall.Drawing;

/// Ground and sand. Each tile's picture is painted once, light included, so that a pixel on the screen costs one look at it.
sealed class Land : IDisposable
{
    const int MostPaths = 32, MostRings = 8;
    const int MostPictures = 96;
    const float Settling = 0.4f;

    readonly GpuProgram painter = new("paint"), program;
    readonly uint soil = Pictures.Load("soil"), paving = Pictures.Load("paving"), stones = Pictures.Load("stones", isSmooth: false),
        grass = Pictures.Load("grass"), ripple = Pictures.Load("ripple");
    readonly LandTile[] tiles = new LandTile[Grid.Count];
    readonly Stack<uint> spare = [];
    readonly Vector4[] paths = new Vector4[MostPaths], widths = new Vector4[MostPaths], rings = new Vector4[MostRings];
    readonly Easel easel = new();
    readonly ShadeMap shade = new();
    readonly bool isFull;
    readonly int pictureSide;
    int pictures, frame, ringCount;
    Area stirred = Area.None;
    double stirredAt;
    Ground? ground;
    Grid grid;

    public SandMap Sand { get; } = new();

    public Land(bool isFull)
    {
        this.isFull = isFull;
        pictureSide = isFull ? 1024 : 512;
        program = new GpuProgram("land", isFull ? "FULL" : null);
        for (int i = 0; i < tiles.Length; i++)
            tiles[i] = new LandTile();
    }

    public void Begin(Ground? place, Grid on)
    {
        (ground, grid) = (place, on);
        if (ground is null)
            return;
        Sand.Begin(ground, grid);
        shade.Begin();
        for (int i = 0; i < tiles.Length; i++)
        {
            tiles[i].IsBumpy = true;
            tiles[i].Unpainted = grid.TileArea(i);
        }
    }

    /// Brings the pictures up to date: at once where something can be seen for the first time or sand has moved,
    /// else one tile a frame.
    public void Follow(View view, List<SandSurface> surfaces, StillThings things)
    {
        if (ground is null)
            return;
        frame++;
        Sand.Follow(surfaces);
        FollowSand();
        foreach (var area in things.ChangedShadows)
        {
            shade.Forget(grid, area);
            Forget(area.Expand(1), isBumpy: false);
        }
        FollowRings();

        int waiting = -1;
        bool isWaitingSeen = false;
        for (int i = 0; i < tiles.Length; i++)
        {
            var tile = tiles[i];
            var area = grid.TileArea(i);
            var bounds = Bounds.Between(new Vector3(area.Min.X, 0, area.Min.Y), new Vector3(area.Max.X, DuneShape.MaxHeight, area.Max.Y));
            bool isSeen = view.Frustum.Sees(bounds);
            if (isSeen)
                tile.LastSeen = frame;
            if (isSeen && tile.IsBumpy)
                tile.Build(i % Grid.Columns, i / Grid.Columns, grid, Sand);
            if (tile.Unpainted.IsEmpty && tile.Picture != 0)
                continue;
            if (isSeen && (tile.Picture == 0 || !shade.IsStale(i)))
                Paint(i, things);
            else if ((waiting < 0 || isSeen && !isWaitingSeen) && (isSeen || view.Frustum.Sees(bounds.Expand(Grid.TileSide))))
                (waiting, isWaitingSeen) = (i, isSeen);
        }
        if (waiting >= 0)
            Paint(waiting, things);
    }

    public void Draw(View view, ShadowMap? shadows)
    {
        if (ground is null)
            return;
        program.Use();
        view.Describe(program);
        shadows?.Describe(program);
        for (int i = 0; i < tiles.Length; i++)
        {
            if (tiles[i].LastSeen != frame)
                continue;
            program.Set("corner", grid.TileArea(i).Min);
            program.SetTexture("picture", tiles[i].Picture, 4);
            tiles[i].Draw();
        }
    }

    public void Dispose()
    {
        foreach (var tile in tiles)
        {
            if (tile.Picture != 0)
                Rlgl.UnloadTexture(tile.Picture);
            tile.Dispose();
        }
        foreach (uint picture in (ReadOnlySpan<uint>)[soil, paving, stones, grass, ripple, .. spare])
            Rlgl.UnloadTexture(picture);
        painter.Dispose();
        program.Dispose();
        easel.Dispose();
        shade.Dispose();
        Sand.Dispose();
    }

    void Forget(Area area, bool isBumpy)
    {
        for (int i = 0; i < tiles.Length; i++)
        {
            var part = grid.TileArea(i).Within(area);
            if (part.IsEmpty)
                continue;
            tiles[i].Unpainted = tiles[i].Unpainted.And(part);
            tiles[i].IsBumpy |= isBumpy;
        }
    }

    /// The picture of moving sand can't wait; the shadows on it are only put right when it lies still.
    void FollowSand()
    {
        if (!Sand.Changed.IsEmpty)
        {
            Forget(Sand.Changed, isBumpy: true);
            stirred = stirred.And(Sand.Changed);
            stirredAt = GameTime.time;
        }
        else if (!stirred.IsEmpty && GameTime.time - stirredAt > Settling)
        {
            shade.Forget(grid, stirred);
            Forget(stirred, isBumpy: false);
            stirred = Area.None;
        }
    }

    /// Grass that spreads changes the ground it reaches.
    void FollowRings()
    {
        int count = 0;
        foreach (var ring in GreenRing.All)
        {
            if (count == MostRings)
                break;
            var middle = ring.transform.Position;
            var now = new Vector4(middle.X, middle.Z, ring.innerRadius, ring.outerRadius);
            if (count >= ringCount || rings[count] != now)
            {
                float reach = MathF.Max(now.W, count < ringCount ? rings[count].W : 0);
                var at = new Vector2(now.X, now.Y);
                Forget(new Area(at - new Vector2(reach), at + new Vector2(reach)), isBumpy: false);
            }
            rings[count++] = now;
        }
        ringCount = count;
    }

    void Paint(int place, StillThings things)
    {
        var tile = tiles[place];
        var area = grid.TileArea(place);
        shade.Refresh(place, grid, things, Sand, easel);
        if (tile.Picture == 0)
        {
            tile.Picture = NewPicture();
            tile.Unpainted = area;
        }
        var part = tile.Unpainted.Within(area);
        tile.Unpainted = Area.None;
        int count = 0;
        foreach (var path in ground!.paths)
            if (count < MostPaths && new Area(Vector2.Min(path.From, path.To), Vector2.Max(path.From, path.To)).Expand(path.Radius + 2).Touches(part))
            {
                paths[count] = new Vector4(path.From, path.To.X, path.To.Y);
                widths[count++] = new Vector4(path.Radius);
            }

        easel.Begin(tile.Picture, 0, 0, pictureSide);
        painter.Use();
        painter.Set("region", new Vector4(part.Min, part.Size.X, part.Size.Y));
        painter.Set("tile", area.Min);
        painter.Set("mapCorner", grid.Corner);
        painter.Set("pathCount", count);
        painter.Set("paths", paths.AsSpan(0, count));
        painter.Set("pathWidths", widths.AsSpan(0, count));
        painter.Set("ringCount", ringCount);
        painter.Set("rings", rings.AsSpan(0, ringCount));
        painter.Set("bakedShadow", isFull ? 0 : 0.8f);
        painter.SetTexture("sandMap", Sand.Texture, 4);
        painter.SetTexture("shadeMap", shade.Texture, 5);
        painter.SetTexture("soil", soil, 6);
        painter.SetTexture("paving", paving, 7);
        painter.SetTexture("stones", stones, 8);
        painter.SetTexture("grass", grass, 9);
        painter.SetTexture("ripple", ripple, 10);
        easel.Fill();
    }

    /// The pictures of tiles that nobody has seen for longest are used again.
    uint NewPicture()
    {
        if (spare.TryPop(out uint picture))
            return picture;
        if (pictures < MostPictures)
        {
            pictures++;
            return Pictures.New(pictureSide, PixelFormat.UncompressedR8G8B8A8);
        }
        LandTile? oldest = null;
        foreach (var tile in tiles)
            if (tile.Picture != 0 && (oldest is null || tile.LastSeen < oldest.LastSeen))
                oldest = tile;
        (picture, oldest!.Picture) = (oldest.Picture, 0);
        return picture;
    }
}
