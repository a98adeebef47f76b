using Dunefall.Engine.Drawing;

namespace Dunefall.Drawing.Landscape;

/// <summary>Divides the ground of a scene into square tiles, so that only those near the camera need work.</summary>
readonly record struct Grid(Vector2 Corner)
{
    public const int Columns = 16;
    public const int Count = Columns * Columns;
    public const float TileSide = Ground.Side / Columns;

    public Area TileArea(int tile)
    {
        var corner = Corner + new Vector2(tile % Columns, tile / Columns) * TileSide;
        return new Area(corner, corner + new Vector2(TileSide));
    }

    /// <summary>Returns the number of the tile at a point. Things beyond the border belong to the outermost
    /// tiles.</summary>
    public int TileAt(Vector3 point)
    {
        int column = System.Math.Clamp((int)((point.X - Corner.X) / TileSide), 0, Columns - 1);
        int row = System.Math.Clamp((int)((point.Z - Corner.Y) / TileSide), 0, Columns - 1);
        return row * Columns + column;
    }
}
