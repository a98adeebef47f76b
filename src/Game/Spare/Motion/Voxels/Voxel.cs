namespace Dunefall.Game.Spare.Motion.Voxels;

/// <summary>A small cube of a figure.</summary>
public sealed class Voxel
{
    /// <summary>Null once the cube has been shot off.</summary>
    public SceneObject? voxelObject;

    /// <summary>The space that the cube took up when it was created.</summary>
    public Bounds voxelBounds;

    /// <summary>True if a triangle of the figure runs through the cube.</summary>
    public bool marked;
    public bool disabled;
}
