using System.Numerics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Places;

/// Where one of those who follow belongs.
public sealed class ChainPlaceInfo
{
    internal Vector3 dampRef, dampDirRef;

    public required Transform transform;
    public Vector3 direction, point;

    /// From the one before.
    public float space = 0.5f;
}
