using System.Numerics;
using Dunefall.Game.Upgrades.Buildings;

namespace Dunefall.Game.Motion.Props;

/// Where one copy of an <see cref="ObjectPlacement"/> stands, seen from its object, and what hangs on it.
public sealed class ObjectPointData
{
    public Vector3 localPos, localEuler;
    public TypeDecoration typeDecoration;
}
