using System.Collections.Generic;
using Dunefall.Engine.Assets;

namespace Dunefall.Game.Upgrades.Tree;

/// <summary>How the land changes with each level of the tree.</summary>
public sealed class TreeConfig : ConfigurationAsset
{
    /// <summary>So many metres further the ground turns green, and things grow; 0 grows nothing.</summary>
    public sealed record TreeLevel(float recolorRadius, float spawnGrassRadius);

    public required RecolorRadianTextureConfig recolorConfig;
    public required List<TreeLevel> levels;
}
