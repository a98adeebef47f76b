using Dunefall.Engine.Assets;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Assets;

namespace Dunefall.Game.Spare.Core.Assets;

/// <summary>Keeps one copy of each asset for the whole game. The copy may be changed, while the asset stays as it was
/// authored.</summary>
public static class AssetRuntime<T> where T : ConfigurationAsset
{
    static readonly Dictionary<T, T> dict = [];

    static AssetRuntime() => ProcessState.OnReset(dict.Clear);

    public static T GetOrCreate(T origin)
    {
        if (!dict.TryGetValue(origin, out var copy))
            dict[origin] = copy = origin.CopyAsset();
        return copy;
    }
}
