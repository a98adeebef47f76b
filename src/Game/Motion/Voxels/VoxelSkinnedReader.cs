using System;
using System.Collections.Generic;
using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Models;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Motion.Voxels;

/// <summary>Keeps the cubes of a figure on its moving skin. The skin is looked at only now and then; in between they
/// glide.</summary>
public sealed class VoxelSkinnedReader : Component
{
    const int VoxelsPerFrame = 400;

    /// <summary>Seconds from one look to the next.</summary>
    public float refreshRate = 0.15f;

    /// <summary>How they glide, from 0 to 1.</summary>
    public Curve InterpolationEase = Curve.Linear(0, 0, 1, 1);

    VoxelMeshGenerator voxelMeshGenerator = null!;
    PeopleView skin = null!;
    Mesh mesh = null!;
    Vector3[] vertices = [];
    Vector3[] normals = [];
    Vector3[] voxelsInterpolationPosition = [];
    Vector3[] voxelsPreviousPosition = [];

    /// <summary>Below 0 before the first look.</summary>
    float syncTime = -1;

    protected override void OnStart()
    {
        voxelMeshGenerator = Get<VoxelMeshGenerator>()!;
        skin = voxelMeshGenerator.inputSkinnedMesh!;
        mesh = Model.Find(skin.model, this).Mesh;
        (vertices, normals) = (new Vector3[mesh.positions.Length], new Vector3[mesh.positions.Length]);
        (voxelsInterpolationPosition, voxelsPreviousPosition) =
            (new Vector3[voxelMeshGenerator.voxels.Count], new Vector3[voxelMeshGenerator.voxels.Count]);
        StartRoutine(Look());
    }

    protected override void LateUpdate()
    {
        if (syncTime < 0)
            return;
        float share = Math.Clamp(InterpolationEase.Evaluate(syncTime), 0, 1);
        var voxels = voxelMeshGenerator.voxels;
        for (int i = 0; i < voxels.Count; i++)
            if (voxels[i].voxelObject is { } cube)
                cube.transform.LocalPosition =
                    Vector3.Lerp(voxelsPreviousPosition[i], voxelsInterpolationPosition[i], share);
    }

    /// <summary>The same aims by the bones alone and spread over several frames, for figures of very many
    /// cubes.</summary>
    public IEnumerator<Wait> GetVoxelsPositionFromBonesWeights(Action<bool> callback)
    {
        var skeleton = mesh.skeleton!;
        var pose = skin.Pose ?? new Pose(mesh.skeleton!);
        var bones = new Matrix4x4[skeleton.Count];
        for (int i = 0; i < bones.Length; i++)
            bones[i] = skeleton.Unbind[i] * pose.Matrices[pose.Skeleton.Find(skeleton.Bones[i])];
        for (int i = 0; i < voxelsInterpolationPosition.Length; i++)
        {
            if (i % VoxelsPerFrame == 0)
                yield return Wait.EndOfFrame;
            int corner = voxelMeshGenerator.vertsIndex[i];
            var weight = mesh.weights[corner];
            voxelsInterpolationPosition[i] =
                Vector3.Lerp(Vector3.Transform(mesh.positions[corner], bones[weight.First]),
                Vector3.Transform(mesh.positions[corner], bones[weight.Second]), weight.ShareOfSecond);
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
        skin.Bake(vertices, normals);
        var voxels = voxelMeshGenerator.voxels;
        for (int i = 0; i < voxels.Count; i++)
        {
            voxelsInterpolationPosition[i] = vertices[voxelMeshGenerator.vertsIndex[i]];
            if (voxels[i].voxelObject is { } cube)
                voxelsPreviousPosition[i] = cube.transform.LocalPosition;
        }
    }
}
