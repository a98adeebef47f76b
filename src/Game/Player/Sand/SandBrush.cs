using Dunefall.Engine.Drawing;

namespace Dunefall.Game.Player.Sand;

/// <summary>Removes sand around the vacuum's nozzle from a height map. It leaves open ground with a steep edge of sand
/// around it, and removes sand fastest in its core. Positions and lengths are fractions of the whole map.</summary>
public sealed class SandBrush
{
    /// <summary>Position off the map, for a brush that has nothing to do.</summary>
    public static readonly Vector2 Nowhere = new(-100, -100);

    const float EdgeCells = 0.45f / SandSurface.CellSize;

    /// <summary>Sand lower than this vanishes, because between two lanes of the vacuum it would look like a
    /// stain.</summary>
    const ushort Crumbles = (ushort)(0.35f * ushort.MaxValue);

    /// <summary>Sand at the rim takes this many times longer to vanish than sand in the core.</summary>
    const float RimSlowness = 1.5f;

    public Vector2 DrawPosition = Nowhere;
    public float insideRadius;
    public float outsideRadius;

    /// <summary>Seconds in which most of the sand in the core vanishes.</summary>
    public float SmoothTime = 0.1f;

    /// <summary>Lowers the heights as far as the brush gets in <paramref name="seconds"/>. <paramref name="source"/> is
    /// the sand as it lay in the beginning.</summary>
    public void Paint(SandSurface surface, ReadOnlySpan<ushort> source, float seconds)
    {
        const int side = SandSurface.Cells;
        var middle = DrawPosition * side;
        float inside = insideRadius * side;
        float outside = outsideRadius * side;
        float reach = outside + DuneShape.Waviness / SandSurface.CellSize;
        int fromX = Math.Max(0, (int)(middle.X - reach));
        int toX = Math.Min(side, (int)(middle.X + reach) + 1);
        int fromZ = Math.Max(0, (int)(middle.Y - reach));
        int toZ = Math.Min(side, (int)(middle.Y + reach) + 1);
        var corner = new Vector2(surface.transform.Position.X, surface.transform.Position.Z);
        bool isChanged = false;
        for (int z = fromZ; z < toZ; z++)
            for (int x = fromX; x < toX; x++)
            {
                ref ushort height = ref surface.Heights[z * side + x];
                if (height == 0)
                    continue;
                var cell = new Vector2(x + 0.5f, z + 0.5f);
                float away = Vector2.Distance(cell, middle) + DuneShape.Wave(corner + cell * SandSurface.CellSize)
                    / SandSurface.CellSize;
                float goal = source[z * side + x] * DuneShape.Edge((away - outside) / EdgeCells + 1);
                if (goal >= height)
                    continue;
                float slowness = float.Lerp(1, RimSlowness, Math.Clamp((away - inside) / (outside - inside), 0, 1));
                height = (ushort)float.Lerp(height, goal, 1 - MathF.Exp(-seconds / (SmoothTime * slowness)));
                if (height < Crumbles)
                    height = 0;
                isChanged = true;
            }
        if (!isChanged)
            return;
        for (int z = fromZ; z < toZ; z++)
            for (int x = fromX; x < toX; x++)
                if (surface.Heights[z * side + x] < source[z * side + x] && !IsBesideWall(surface.Heights, x, z))
                    surface.Heights[z * side + x] = 0;
        surface.Touch(fromX, fromZ, toX, toZ);
    }

    /// <summary>Returns whether a cell lies in or beside sand that is deep enough to stop the hero. Shallower sand
    /// stays only there, because a ridge of it elsewhere would look like a wall.</summary>
    static bool IsBesideWall(ReadOnlySpan<ushort> heights, int x, int z)
    {
        for (int row = Math.Max(0, z - 1); row <= Math.Min(SandSurface.Cells - 1, z + 1); row++)
            for (int column = Math.Max(0, x - 1); column <= Math.Min(SandSurface.Cells - 1, x + 1); column++)
                if (SandPlane.Red(heights[row * SandSurface.Cells + column]) > SandPlaneCollider.Shallow)
                    return true;
        return false;
    }
}
