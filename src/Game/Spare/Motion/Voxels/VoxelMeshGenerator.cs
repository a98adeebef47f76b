using Dunefall.Engine.Drawing;
using Dunefall.Engine.Models;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Spare.Motion.Voxels;

/// <summary>The kind of figure from which the cubes are made.</summary>
public enum MeshType
{
    meshRenderer = 0,
    Skinned = 1,
}

/// <summary>How the cubes are arranged.</summary>
public enum VoxelGenerationType
{
    GridGeneration = 0,
    VertexGeneration = 1,
}

/// <summary>Builds a figure out of small cubes: either one at each corner of its mesh, or a grid of which only the
/// cubes on the surface remain. Call it while the scene is composed, not during the game.</summary>
public sealed class VoxelMeshGenerator : Component
{
    public required Template voxelTemplate;
    public float voxelSize = 1;
    public MeshType meshType;
    public PeopleView? inputSkinnedMesh;
    public MeshView? inputMesh;
    public VoxelGenerationType generationType;

    /// <summary>Number of steps of the grid along the X axis. There is one cube more than steps, along the other axes,
    /// too.</summary>
    public int densityX = 10;
    public int densityY = 10;
    public int densityZ = 10;

    /// <summary>The cubes. The index of a cube in this list is its ID.</summary>
    public List<Voxel> voxels { get; } = [];

    /// <summary>The corner of the mesh at which each cube was created.</summary>
    public List<int> vertsIndex { get; } = [];
    public List<Vector3> voxelsPositions { get; } = [];
    public List<Triangle> triangles { get; } = [];

    Transform Input => meshType == MeshType.Skinned ? inputSkinnedMesh!.transform : inputMesh!.transform;
    Mesh SourceMesh => Model.Find(meshType == MeshType.Skinned ? inputSkinnedMesh!.model : inputMesh!.model, this).Mesh;

    public void ClearVoxels()
    {
        foreach (var voxel in voxels)
            Remove(voxel);
        voxels.Clear();
        triangles.Clear();
        voxelsPositions.Clear();
    }

    /// <summary>Creates a cube at each corner of the mesh. Corners at the same position share a cube.</summary>
    public void GenerateVertexVoxels()
    {
        ClearVoxels();
        vertsIndex.Clear();
        var (positions, _) = Corners();
        var taken = new HashSet<Vector3>();
        for (int i = 0; i < positions.Length; i++)
        {
            var place = Input.Point(positions[i]);
            if (!taken.Add(place))
                continue;
            Create(place);
            vertsIndex.Add(i);
            voxelsPositions.Add(place);
        }
        Log.Message($"voxels count: {voxels.Count}");
    }

    /// <summary>Fills the whole box around the figure with cubes. Call <see cref="CalculateVoxelsGridIntersections"/>
    /// next, which removes those that aren't on the surface.</summary>
    public void GenerateVoxelsGrid()
    {
        ClearVoxels();
        var (positions, normals) = Corners();
        var bounds = Bounds.Around(positions);
        var origin = Input.Point(bounds.Min);
        var step = Input.LocalScale * bounds.Size / new Vector3(densityX, densityY, densityZ);
        for (int x = 0; x <= densityX; x++)
            for (int y = 0; y <= densityY; y++)
                for (int z = 0; z <= densityZ; z++)
                    Create(origin + step * new Vector3(x, y, z));
        int[] corners = SourceMesh.triangles;
        for (int i = 0; i < corners.Length; i += 3)
        {
            var a = corners[i];
            var b = corners[i + 1];
            var c = corners[i + 2];
            triangles.Add(
                new Triangle((normals[a] + normals[b] + normals[c]) / 3, positions[a], positions[b], positions[c]));
        }
    }

    public void CalculateVoxelsGridIntersections()
    {
        var boxes =
            triangles.ConvertAll(one => Bounds.Around([Input.Point(one.A), Input.Point(one.B), Input.Point(one.C)]));
        foreach (var voxel in voxels)
            voxel.marked = boxes.Exists(box => box.Intersects(voxel.voxelBounds));
        foreach (var voxel in voxels)
            if (!voxel.marked)
                Remove(voxel);
        voxels.RemoveAll(static voxel => !voxel.marked);
    }

    /// <summary>Returns the corners of the mesh in the figure's current pose, relative to the figure's
    /// object.</summary>
    (Vector3[] positions, Vector3[] normals) Corners()
    {
        var mesh = SourceMesh;
        if (meshType == MeshType.meshRenderer)
            return (mesh.positions, mesh.normals);
        var positions = new Vector3[mesh.positions.Length];
        var normals = new Vector3[mesh.positions.Length];
        inputSkinnedMesh!.Bake(positions, normals);
        return (positions, normals);
    }

    void Create(Vector3 place)
    {
        var one = voxelTemplate.Compose();
        one.transform.Position = place;
        one.transform.Rotation = Quaternion.Identity;
        one.transform.LocalScale = new Vector3(voxelSize);
        one.transform.SetParent(Input);
        voxels.Add(
            new Voxel { voxelObject = one, voxelBounds = one.GetInChildren<Renderer>(includeInactive: true)!.Bounds });
    }

    static void Remove(Voxel voxel)
    {
        voxel.voxelObject?.SetActive(false);
        voxel.voxelObject?.Destroy();
        voxel.voxelObject = null;
    }
}
