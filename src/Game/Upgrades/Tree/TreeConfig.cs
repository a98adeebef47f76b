using Dunefall.Engine.Assets;

namespace Dunefall.Game.Upgrades.Tree;

/// <summary>Settings for how the land changes with each level of the Tree of Life.</summary>
public sealed class TreeConfig : ConfigurationAsset
{
    /// <summary>Metres by which the green land widens, and the radius in metres in which grass pops up (0 for
    /// none).</summary>
    public sealed record TreeLevel(float recolorRadius, float spawnGrassRadius);

    public required RecolorRadianTextureConfig recolorConfig;
    public required List<TreeLevel> levels;
}
