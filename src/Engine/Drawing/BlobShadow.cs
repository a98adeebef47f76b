using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Drawing;

/// <summary>The round plum shadow under whatever moves: 0.52 m for a person, 0.34 m for a pickup.</summary>
public sealed class BlobShadow : Listed<BlobShadow>
{
    public float radius = 0.52f;
    public float strength = 1;
}
