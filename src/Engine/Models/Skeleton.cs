using System;
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Dunefall.Engine.Models;

/// Named bones, parents before children.
public sealed class Skeleton(string[] bones, int[] parents, BonePose[] rest, Matrix4x4[] unbind)
{
    public static readonly Skeleton None = new([], [], [], []);

    readonly ConditionalWeakTable<Skeleton, int[]> placesElsewhere = [];

    public int Count => bones.Length;
    public ReadOnlySpan<string> Bones => bones;
    /// −1 for the root.
    public ReadOnlySpan<int> Parents => parents;
    public ReadOnlySpan<BonePose> Rest => rest;
    /// From the model at rest to each bone.
    public ReadOnlySpan<Matrix4x4> Unbind => unbind;

    /// −1 when there is no such bone.
    public int Find(string bone) => Array.IndexOf(bones, bone);

    /// For each bone the number of its namesake on the other skeleton, so that clothes fit everybody.
    internal int[] PlacesOn(Skeleton other) =>
        placesElsewhere.GetValue(other, target => Array.ConvertAll(bones, target.Find));
}
