using Dunefall.Engine.Drawing;
using Dunefall.Engine.Models;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Spare.Motion.Voxels;

/// <summary>Keeps the cubes of a figure on its moving skin. To save time, the skin is sampled only a few times per
/// second, and the cubes glide in between.</summary>
public sealed class VoxelSkinnedReader : Component
{
    const int VoxelsPerFrame = 400;

    /// <summary>Seconds between two samples of the skin.</summary>
    public float refreshRate = 0.15f;

    /// <summary>Shapes the movement of the cubes between two samples. Both axes go from 0 to 1.</summary>
    public Curve InterpolationEase = Curve.Linear(0, 0, 1, 1);

    VoxelMeshGenerator VoxelMeshGenerator => field ??= Get<VoxelMeshGenerator>()!;
    PeopleView Skin => VoxelMeshGenerator.inputSkinnedMesh!;
    Mesh Mesh => field ??= Model.Find(Skin.model, this).Mesh;
    Vector3[] vertices = [];
    Vector3[] normals = [];
    Vector3[] voxelsInterpolationPosition = [];
    Vector3[] voxelsPreviousPosition = [];

    /// <summary>Progress from one sample to the next, from 0 to 1. Negative before the first sample.</summary>
    float syncTime = -1;

    protected override void OnStart()
    {
        vertices = new Vector3[Mesh.positions.Length];
        normals = new Vector3[Mesh.positions.Length];
        voxelsInterpolationPosition = new Vector3[VoxelMeshGenerator.voxels.Count];
        voxelsPreviousPosition = new Vector3[VoxelMeshGenerator.voxels.Count];
        StartRoutine(Look());
    }

    protected override void LateUpdate()
    {
        if (syncTime < 0)
            return;
        float share = Math.Clamp(InterpolationEase.Evaluate(syncTime), 0, 1);
        var voxels = VoxelMeshGenerator.voxels;
        for (int i = 0; i < voxels.Count; i++)
            if (voxels[i].voxelObject is { } cube)
                cube.transform.LocalPosition =
                    Vector3.Lerp(voxelsPreviousPosition[i], voxelsInterpolationPosition[i], share);
    }

    /// <summary>Calculates the next positions of the cubes from the bones alone, spread over several frames. Meant for
    /// figures with very many cubes.</summary>
    public IEnumerator<Wait> GetVoxelsPositionFromBonesWeights(Action<bool> callback)
    {
        var skeleton = Mesh.skeleton!;
        var pose = Skin.Pose ?? new Pose(Mesh.skeleton!);
        var bones = new Matrix4x4[skeleton.Count];
        for (int i = 0; i < bones.Length; i++)
            bones[i] = skeleton.Unbind[i] * pose.Matrices[pose.Skeleton.Find(skeleton.Bones[i])];
        for (int i = 0; i < voxelsInterpolationPosition.Length; i++)
        {
            if (i % VoxelsPerFrame == 0)
                yield return Wait.EndOfFrame;
            int corner = VoxelMeshGenerator.vertsIndex[i];
            var weight = Mesh.weights[corner];
            voxelsInterpolationPosition[i] =
                Vector3.Lerp(Vector3.Transform(Mesh.positions[corner], bones[weight.First]),
                Vector3.Transform(Mesh.positions[corner], bones[weight.Second]), weight.ShareOfSecond);
        }
        callback(true);
    }

    IEnumerator<Wait> Look()
    {
        while (true)
        {
            Sample();
            for (syncTime = 0; syncTime < 1; syncTime =
                MathF.Min(1, syncTime + GameTime.unscaledDeltaTime / refreshRate))
                yield return Wait.Frame;
        }
    }

    void Sample()
    {
        Skin.Bake(vertices, normals);
        var voxels = VoxelMeshGenerator.voxels;
        for (int i = 0; i < voxels.Count; i++)
        {
            voxelsInterpolationPosition[i] = vertices[VoxelMeshGenerator.vertsIndex[i]];
            if (voxels[i].voxelObject is { } cube)
                voxelsPreviousPosition[i] = cube.transform.LocalPosition;
        }
    }
}
