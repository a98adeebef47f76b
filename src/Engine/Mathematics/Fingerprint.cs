using System.IO.Hashing;
using System.Runtime.InteropServices;

namespace Dunefall.Engine.Mathematics;

/// <summary>A hash of a long list of values. It tells whether another list is the same without keeping both.</summary>
internal sealed class Fingerprint
{
    readonly XxHash128 sum = new();

    /// <summary>Returns the hash of all values that were added since the last call.</summary>
    public UInt128 Take()
    {
        var value = sum.GetCurrentHashAsUInt128();
        sum.Reset();
        return value;
    }

    public void Add<T>(T value) where T : unmanaged => sum.Append(MemoryMarshal.AsBytes(new ReadOnlySpan<T>(in value)));

    public void Add<T>(List<T> values) where T : unmanaged
    {
        Add(values.Count);
        sum.Append(MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(values)));
    }
}
