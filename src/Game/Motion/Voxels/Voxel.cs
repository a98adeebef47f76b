using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Motion.Voxels;

/// <summary>A little cube of a figure.</summary>
public sealed class Voxel
{
    /// <summary>None once it was shot off.</summary>
    public SceneObject? voxelObject;

    /// <summary>Where it was made.</summary>
    public Bounds voxelBounds;

    /// <summary>A triangle of the figure runs through it.</summary>
    public bool marked;
    public bool disabled;
}
