using System.Runtime.CompilerServices;

namespace Dunefall.Engine.Models;

/// <summary>Named bones, each listed after its parent.</summary>
public sealed class Skeleton(string[] bones, int[] parents, BonePose[] rest, Matrix4x4[] unbind)
{
    public static readonly Skeleton None = new([], [], [], []);

    readonly ConditionalWeakTable<Skeleton, int[]> placesElsewhere = [];

    public int Count => bones.Length;
    public ReadOnlySpan<string> Bones => bones;
    /// <summary>Number of each bone's parent; −1 for the root.</summary>
    public ReadOnlySpan<int> Parents => parents;
    public ReadOnlySpan<BonePose> Rest => rest;
    /// <summary>For each bone, the matrix from the model at rest to that bone's own space.</summary>
    public ReadOnlySpan<Matrix4x4> Unbind => unbind;

    /// <summary>Returns the number of the bone with this name, or −1 if there is none.</summary>
    public int Find(string bone) => Array.IndexOf(bones, bone);

    /// <summary>Returns for each bone the number of the bone with the same name on another skeleton, so
    /// that clothes fit every figure.</summary>
    internal int[] PlacesOn(Skeleton other) =>
        placesElsewhere.GetValue(other, target => Array.ConvertAll(bones, target.Find));
}
