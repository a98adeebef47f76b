using Dunefall.Engine.Models;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Spare.Motion.Voxels;

/// <summary>A figure that consists of cubes. It loses them where it is hit, and raises an event when a part of its body
/// has lost all of them.</summary>
public sealed class VoxelCharacter : Component
{
    /// <summary>The generator that has made the cubes. Null for the one on the same object.</summary>
    public VoxelMeshGenerator? voxelMeshGenerator;
    public List<VoxelBodyPart> voxelBodyParts = [];

    public event Action<VoxelBodyType>? onVoxelBodyPartDestroyed;

    /// <summary>Raised with the lost cube and the point that was hit. The listener decides what happens to the cube's
    /// object.</summary>
    public event Action<Voxel, Vector3>? onVoxelDestroyed;

    protected override void OnCreate()
    {
        foreach (var part in voxelBodyParts)
            part.voxelsCount = part.voxelsIds.Count;
        voxelMeshGenerator ??= Get<VoxelMeshGenerator>();
    }

    /// <summary>Assigns each cube to a part of the body by the bone that moves its corner of the mesh most. Call this
    /// while the scene is composed.</summary>
    public void AssignVoxelsToBodyParts()
    {
        var generator = Get<VoxelMeshGenerator>()!;
        var mesh = Model.Find(generator.inputSkinnedMesh!.model, this).Mesh;
        foreach (var part in voxelBodyParts)
        {
            if (part.bones.Length == 0)
            {
                Log.Warning($"The part {part.bodyType} has no bones, so it can't be shot off", this);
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
