/*
 * Computes a snapped copy of the local position and leaves the object where it is; moving it is up
 * to the caller. The offset chooses between whole metres and cell middles, and axes outside
 * positionConstraints keep their raw value.
 */
namespace Dunefall.Game.Spare.Core.Cameras;

/// <summary>Calculates the object's position on a grid of one metre.</summary>
public sealed class TransformConstraint : Component
{
    [Flags] public enum PositionConstraints { X = 1, Y = 2, Z = 4, All = 7 }
    public enum Offset { Zero, X05_Y0_Z05, X05_Y05_Z05 }

    public bool allowRotation;
    public bool fixedScale = true;
    public PositionConstraints positionConstraints = PositionConstraints.All;
    public Offset offset;

    public void SetOffset(Offset offset) => this.offset = offset;

    public void SetRotation(bool state) => allowRotation = state;

    public Vector3 GetPosition()
    {
        var raw = transform.LocalPosition;
        return new Vector3(
            Snap(PositionConstraints.X, raw.X, offset != Offset.Zero),
            Snap(PositionConstraints.Y, raw.Y, offset == Offset.X05_Y05_Z05),
            Snap(PositionConstraints.Z, raw.Z, offset != Offset.Zero));
    }

    float Snap(PositionConstraints axis, float value, bool toMiddle)
    {
        if ((positionConstraints & axis) == 0)
            return value;
        // With Zero, 2.7 becomes 3, and halves go to the even number, so 2.5 becomes 2. The other
        // offsets round down first: 2.7 becomes 2.5 in the middle or 2 without it, and -0.3
        // becomes -0.5.
        return offset == Offset.Zero ? MathF.Round(value) : MathF.Floor(value) + (toMiddle ? 0.5f : 0);
    }
}
