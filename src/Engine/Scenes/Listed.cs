using System;
using System.Collections.Generic;
using System.Runtime.InteropServices;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.Scenes;

/// <summary>A component whose kind is asked for as a whole, such as all cameras: the enabled ones, in the order in
/// which they came.</summary>
public abstract class Listed<T> : Component where T : Listed<T>
{
    static readonly List<T> all = [];

    static Listed() => ProcessState.OnReset(all.Clear);

    /// <summary>Don't enable or disable one while walking over it.</summary>
    public static ReadOnlySpan<T> All => CollectionsMarshal.AsSpan(all);

    protected override void OnEnable() => all.Add((T)this);
    protected override void OnDisable() => all.Remove((T)this);
}
