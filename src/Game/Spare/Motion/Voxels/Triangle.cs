namespace Dunefall.Game.Spare.Motion.Voxels;

/// <summary>A triangle of a figure's mesh.</summary>
public readonly record struct Triangle(Vector3 Normal, Vector3 A, Vector3 B, Vector3 C)
{
    public Vector3[] Vertices => [A, B, C];
}
