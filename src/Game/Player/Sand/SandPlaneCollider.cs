using System;
using System.Collections.Generic;
using System.Numerics;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Player.Sand;

/// <summary>Stands walls round the sand of its plane, wherever that is too deep to walk through, and moves them as it
/// is dug. It hangs below the plane, turned by (90, 0, 0): its x and y run along the sand, its −z points up.</summary>
public sealed class SandPlaneCollider : Component
{
    /// <summary>Of 255: no lower sand stops anybody.</summary>
    public const byte Shallow = 128;

    const float Cell = SandPlane.voxelSize;

    MeshCollider meshCollider = null!;
    SandPlane sandPlane = null!;
    readonly ColliderMesh meshCache = new();

    /// <summary>Metres of the walls.</summary>
    public float height = 1;

    /// <summary>Sand that is higher than this, of 255, stops everybody.</summary>
    public byte threshold = Shallow;

    protected override void OnCreate()
    {
        meshCollider = Get<MeshCollider>()!;
        sandPlane = GetInParents<SandPlane>(includeInactive: true)!;
    }

    protected override void OnEnable() => sandPlane.onRecalculate += OnRecalculate;
    protected override void OnDisable() => sandPlane.onRecalculate -= OnRecalculate;

    /// <summary>Whether so much sand lies under the point.</summary>
    public bool IsInsideInCollider(Vector3 point)
    {
        if (meshCollider.mesh is null || sandPlane.TempTexture is not { } heights)
            return false;
        var local = transform.InversePoint(point) / SandPlane.MaxSize;
        return local.X is >= 0 and <= 1 && local.Y is >= 0 and <= 1
            && threshold < (byte)Math.Min(Sample(heights, local.X, local.Y) * 256, byte.MaxValue);
    }

    public Vector3 ClosestPoint(Vector3 point) => meshCollider.ClosestPoint(point);

    /// <summary>Fills the two lists with the walls of that many cells each way, along the middles between sand and
    /// none. Beyond the last cells there is none.</summary>
    public void GenerateMesh(ushort[] heights, int sizex, int sizey, List<Vector3> vertices, List<int> triangles)
    {
        for (int j = -1; j < sizey; j++)
            for (int i = -1; i < sizex; i++)
            {
                int corners = Corner(i, j, 1) | Corner(i + 1, j, 2) | Corner(i, j + 1, 4) | Corner(i + 1, j + 1, 8);
                if (corners is 0 or 15)
                    continue;
                var middle = new Vector2(i + 1, j + 1) * Cell;
                Vector2 left = middle with { X = middle.X - Cell / 2 };
                Vector2 right = middle with { X = middle.X + Cell / 2 };
                Vector2 below = middle with { Y = middle.Y - Cell / 2 };
                Vector2 above = middle with { Y = middle.Y + Cell / 2 };
                switch (corners)
                {
                    case 1: Add(left, below); break;
                    case 2: Add(below, right); break;
                    case 3: Add(left, right); break;
                    case 4: Add(above, left); break;
                    case 5: Add(above, below); break;
                    case 6: Add(below, right); Add(above, left); break;
                    case 7: Add(above, right); break;
                    case 8: Add(right, above); break;
                    case 9: Add(left, below); Add(right, above); break;
                    case 10: Add(below, above); break;
                    case 11: Add(left, above); break;
                    case 12: Add(right, left); break;
                    case 13: Add(right, below); break;
                    case 14: Add(below, left); break;
                }
            }

        int Corner(int x, int y, int bit) =>
            (uint)x < (uint)sizex && (uint)y < (uint)sizey
                && SandPlane.Red(heights[y * SandPlane.HeightMapMaxSize + x]) > threshold ? bit : 0;

        void Add(Vector2 from, Vector2 to)
        {
            int first = vertices.Count;
            vertices.Add(new Vector3(from, 0));
            vertices.Add(new Vector3(from, -height));
            vertices.Add(new Vector3(to, 0));
            vertices.Add(new Vector3(to, -height));
            triangles.AddRange((ReadOnlySpan<int>)[first, first + 2, first + 3, first + 1, first, first + 3]);
        }
    }

    void OnRecalculate(ushort[] heights)
    {
        meshCache.Positions.Clear();
        meshCache.Triangles.Clear();
        GenerateMesh(heights, sandPlane.SizeXTexture, sandPlane.SizeZTexture, meshCache.Positions, meshCache.Triangles);
        meshCollider.mesh = meshCache;
    }

    /// <summary>Between the middles of four cells, from 0 to 1.</summary>
    static float Sample(ushort[] heights, float u, float v)
    {
        const int side = SandPlane.HeightMapMaxSize;
        float x = Math.Clamp(u * side - 0.5f, 0, side - 1);
        float y = Math.Clamp(v * side - 0.5f, 0, side - 1);
        int left = (int)x;
        int below = (int)y;
        int right = Math.Min(left + 1, side - 1);
        int above = Math.Min(below + 1, side - 1);
        float near = float.Lerp(heights[below * side + left], heights[below * side + right], x - left);
        float far = float.Lerp(heights[above * side + left], heights[above * side + right], x - left);
        return float.Lerp(near, far, y - below) / ushort.MaxValue;
    }
}
