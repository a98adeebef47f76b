using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Drawing;

/// Whoever has this is never hidden: what stands between him and the camera has a soft round hole there. Only one at a time,
/// the last who came.
public sealed class AlwaysSeen : Listed<AlwaysSeen>
{
    /// Of the hole, in metres.
    public float radius = 1.7f;

    /// Of his middle, to which the hole belongs, above his feet.
    public float middle = 1.1f;
}
