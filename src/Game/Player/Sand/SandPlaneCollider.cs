using Dunefall.Engine.Physics;

namespace Dunefall.Game.Player.Sand;

/// <summary>Builds walls around the sand of a field, wherever it is too deep to walk through, and moves them as the
/// sand is dug. The object has to be a child of the field and turned by (90, 0, 0): its x and y run along the ground,
/// and its −z points up.</summary>
public sealed class SandPlaneCollider : Component
{
    /// <summary>Height up to which sand stops nobody, on a scale from 0 to 255.</summary>
    public const byte Shallow = 128;

    const float CellMetres = SandPlane.voxelSize;

    MeshCollider MeshCollider => field ??= Get<MeshCollider>()!;
    SandPlane SandPlane => field ??= GetInParents<SandPlane>(includeInactive: true)!;
    readonly ColliderMesh meshCache = new();

    /// <summary>Height of the walls in metres.</summary>
    public float height = 1;

    /// <summary>Height above which sand stops everybody, on a scale from 0 to 255.</summary>
    public byte threshold = Shallow;

    protected override void OnEnable() => SandPlane.onRecalculate += OnRecalculate;
    protected override void OnDisable() => SandPlane.onRecalculate -= OnRecalculate;

    /// <summary>Returns whether the sand at a point is high enough to stop somebody.</summary>
    public bool IsInsideInCollider(Vector3 point)
    {
        if (MeshCollider.mesh is null || SandPlane.TempTexture is not { } heights)
            return false;
        var local = transform.InversePoint(point) / SandPlane.MaxSize;
        return local.X is >= 0 and <= 1 && local.Y is >= 0 and <= 1
            && threshold < (byte)Math.Min(Sample(heights, local.X, local.Y) * 256, byte.MaxValue);
    }

    public Vector3 ClosestPoint(Vector3 point) => MeshCollider.ClosestPoint(point);

    /// <summary>Fills <paramref name="vertices"/> and <paramref name="triangles"/> with walls along the lines between
    /// cells with sand and cells without. The map has <paramref name="sizeX"/> × <paramref name="sizeY"/> cells, and
    /// there is no sand beyond them.</summary>
    public void GenerateMesh(ushort[] heights, int sizeX, int sizeY, List<Vector3> vertices, List<int> triangles)
    {
        for (int j = -1; j < sizeY; j++)
            for (int i = -1; i < sizeX; i++)
            {
                int corners = Corner(i, j, 1) | Corner(i + 1, j, 2) | Corner(i, j + 1, 4) | Corner(i + 1, j + 1, 8);
                if (corners is 0 or 15)
                    continue;
                var middle = new Vector2(i + 1, j + 1) * CellMetres;
                Vector2 left = middle with { X = middle.X - CellMetres / 2 };
                Vector2 right = middle with { X = middle.X + CellMetres / 2 };
                Vector2 below = middle with { Y = middle.Y - CellMetres / 2 };
                Vector2 above = middle with { Y = middle.Y + CellMetres / 2 };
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
            (uint)x < (uint)sizeX && (uint)y < (uint)sizeY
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
        GenerateMesh(heights, SandPlane.SizeXTexture, SandPlane.SizeZTexture, meshCache.Positions, meshCache.Triangles);
        MeshCollider.mesh = meshCache;
    }

    /// <summary>Returns the height at a place on the map, blended from the four nearest cells, from 0 to 1.</summary>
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
