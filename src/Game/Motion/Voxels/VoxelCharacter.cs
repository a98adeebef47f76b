using System;
using System.Collections.Generic;
using System.Numerics;
using Dunefall.Engine.Models;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Motion.Voxels;

/// <summary>A figure of cubes that loses them where it is hit, and tells when a part of it is gone.</summary>
public sealed class VoxelCharacter : Component
{
    /// <summary>Without one: the one on its object.</summary>
    public VoxelMeshGenerator? voxelMeshGenerator;
    public List<VoxelBodyPart> voxelBodyParts = [];

    public event Action<VoxelBodyType>? onVoxelBodyPartDestroyed;

    /// <summary>With the point that was hit. What becomes of the cube is up to who listens.</summary>
    public event Action<Voxel, Vector3>? onVoxelDestroyed;

    protected override void OnCreate()
    {
        foreach (var part in voxelBodyParts)
            part.voxelsCount = part.voxelsIds.Count;
        voxelMeshGenerator ??= Get<VoxelMeshGenerator>();
    }

    /// <summary>Each cube belongs to the bone that moves its corner most. Asked while a scene is composed.</summary>
    public void AssignVoxelsToBodyParts()
    {
        var generator = Get<VoxelMeshGenerator>()!;
        var mesh = Model.Find(generator.inputSkinnedMesh!.model, this).Mesh;
        foreach (var part in voxelBodyParts)
        {
            if (part.bones.Length == 0)
            {
                Log.Warning($"The part {part.bodyType} has no bones", this);
                continue;
            }
            part.voxelsIds = [];
            for (int id = 0; id < generator.vertsIndex.Count; id++)
                if (Array.IndexOf(part.bones, MainBone(mesh, generator.vertsIndex[id])) >= 0)
                    part.voxelsIds.Add(id);
            part.voxelsCount = part.voxelsIds.Count;
        }
    }

    public void HitVoxels(Vector3 hitWorldPoint, float hitRadius)
    {
        foreach (var part in voxelBodyParts)
        {
            foreach (int id in part.voxelsIds)
                if (voxelMeshGenerator!.voxels[id] is { voxelObject: { } cube } voxel
                    && Vector3.Distance(cube.transform.Position, hitWorldPoint) < hitRadius)
                {
                    onVoxelDestroyed?.Invoke(voxel, hitWorldPoint);
                    voxel.voxelObject = null;
                    voxel.disabled = true;
                    part.voxelsCount--;
                }
            if (part.voxelsCount > 0 || part.isDestroyed)
                continue;
            part.isDestroyed = true;
            onVoxelBodyPartDestroyed?.Invoke(part.bodyType);
        }
    }

    static string MainBone(Mesh mesh, int corner)
    {
        var weight = mesh.weights[corner];
        return mesh.skeleton!.Bones[weight.ShareOfSecond > 0.5f ? weight.Second : weight.First];
    }
}
