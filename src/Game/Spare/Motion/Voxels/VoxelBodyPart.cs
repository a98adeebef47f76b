namespace Dunefall.Game.Spare.Motion.Voxels;

/// <summary>The parts of a figure that consists of cubes.</summary>
public enum VoxelBodyType
{
    none = 0,
    LeftHand = 1,
    RightHand = 2,
    LeftLeg = 3,
    RightLeg = 4,
    Head = 5,
    body = 6,
}

/// <summary>The cubes that belong to certain bones of a figure.</summary>
public sealed class VoxelBodyPart
{
    public VoxelBodyType bodyType;

    /// <summary>Names of the bones.</summary>
    public string[] bones = [];
    public List<int> voxelsIds = [];

    /// <summary>Number of cubes that haven't been shot off.</summary>
    public int voxelsCount;
    public bool isDestroyed;
}
