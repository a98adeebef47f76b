using System.Numerics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Places;

/// <summary>Where one of those who follow belongs.</summary>
public sealed class ChainPlaceInfo
{
    internal Vector3 dampRef;
    internal Vector3 dampDirRef;

    public required Transform transform;
    public Vector3 direction;
    public Vector3 point;

    /// <summary>From the one before.</summary>
    public float space = 0.5f;
}
