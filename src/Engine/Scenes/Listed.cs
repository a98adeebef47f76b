using System.Runtime.InteropServices;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.Scenes;

/// <summary>Base class of components that are looked up as a group, such as all cameras.</summary>
public abstract class Listed<T> : Component where T : Listed<T>
{
    static readonly List<T> all = [];

    static Listed() => ProcessState.OnReset(all.Clear);

    /// <summary>All enabled components of this class, in the order in which they were enabled. Don't enable or disable
    /// one while looping over this list.</summary>
    public static ReadOnlySpan<T> All => CollectionsMarshal.AsSpan(all);

    protected override void OnEnable() => all.Add((T)this);
    protected override void OnDisable() => all.Remove((T)this);
}
