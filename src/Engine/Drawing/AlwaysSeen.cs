using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Drawing;

/// <summary>Whoever has this is never hidden: what stands between him and the camera has a soft round hole there. Only
/// one at a time, the last who came.</summary>
public sealed class AlwaysSeen : Listed<AlwaysSeen>
{
    /// <summary>Of the hole, in metres.</summary>
    public float radius = 1.7f;

    /// <summary>Of his middle, to which the hole belongs, above his feet.</summary>
    public float middle = 1.1f;

    /// <summary>What stands so near belongs to it and stays whole.</summary>
    public float own;
}
