using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Motion.Voxels;

/// A little cube of a figure.
public sealed class Voxel
{
    /// None once it was shot off.
    public SceneObject? voxelObject;

    /// Where it was made.
    public Bounds voxelBounds;

    /// A triangle of the figure runs through it.
    public bool marked;
    public bool disabled;
}
