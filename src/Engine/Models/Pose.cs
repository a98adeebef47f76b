namespace Dunefall.Engine.Models;

/// <summary>Where each bone of a skeleton is at one moment.</summary>
public sealed class Pose
{
    readonly Matrix4x4[] matrices;

    public Skeleton Skeleton { get; }
    internal BonePose[] Bones { get; }

    /// <summary>Matrix of each bone relative to the whole figure.</summary>
    public ReadOnlySpan<Matrix4x4> Matrices => matrices;

    public Pose(Skeleton skeleton)
    {
        Skeleton = skeleton;
        Bones = skeleton.Rest.ToArray();
        matrices = new Matrix4x4[skeleton.Count];
        PlaceBones();
    }

    /// <summary>Works out <see cref="Matrices"/> after bones have moved.</summary>
    internal void PlaceBones()
    {
        var parents = Skeleton.Parents;
        for (int i = 0; i < matrices.Length; i++)
            matrices[i] = parents[i] < 0 ? Bones[i].ToMatrix() : Bones[i].ToMatrix() * matrices[parents[i]];
    }
}
