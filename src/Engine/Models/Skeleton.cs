using System;
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Dunefall.Engine.Models;

/// <summary>Named bones, parents before children.</summary>
public sealed class Skeleton(string[] bones, int[] parents, BonePose[] rest, Matrix4x4[] unbind)
{
    public static readonly Skeleton None = new([], [], [], []);

    readonly ConditionalWeakTable<Skeleton, int[]> placesElsewhere = [];

    public int Count => bones.Length;
    public ReadOnlySpan<string> Bones => bones;
    /// <summary>−1 for the root.</summary>
    public ReadOnlySpan<int> Parents => parents;
    public ReadOnlySpan<BonePose> Rest => rest;
    /// <summary>From the model at rest to each bone.</summary>
    public ReadOnlySpan<Matrix4x4> Unbind => unbind;

    /// <summary>−1 when there is no such bone.</summary>
    public int Find(string bone) => Array.IndexOf(bones, bone);

    /// <summary>For each bone the number of its namesake on the other skeleton, so that clothes fit
    /// everybody.</summary>
    internal int[] PlacesOn(Skeleton other) =>
        placesElsewhere.GetValue(other, target => Array.ConvertAll(bones, target.Find));
}
