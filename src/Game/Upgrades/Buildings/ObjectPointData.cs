using System.Numerics;

namespace Dunefall.Game.Upgrades.Buildings;

/// <summary>Where one copy of an <see cref="ObjectPlacement"/> stands, seen from its object, and what hangs on
/// it.</summary>
public sealed class ObjectPointData
{
    public Vector3 localPos;
    public Vector3 localEuler;
    public TypeDecoration typeDecoration;
}
