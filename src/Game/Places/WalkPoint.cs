using Dunefall.Engine.Navigation;
using Dunefall.Game.Core.Geometry;

namespace Dunefall.Game.Places;

/// <summary>A place to which people can stroll.</summary>
public sealed class WalkPoint : Component
{
    const int MostTries = 10;
    const float SearchMetres = 5;

    public bool Available = true;

    /// <summary>Metres around this object within which people stroll.</summary>
    public float radius = 1;

    /// <summary>Excludes points that a wall or another obstacle separates from the middle.</summary>
    public bool raycastCheck;

    public Vector3 GetRandomPointInRadius()
    {
        var result = transform.Position;
        for (int i = 0; i < MostTries; i++)
        {
            var point = transform.Position + VectorUtilities.GetRandomCircleXZ() * radius;
            if (!NavigationWorld.FindNearest(point, out var found, SearchMetres))
                continue;
            if (!raycastCheck)
                result = found;
            else if (NavigationWorld.IsClear(transform.Position, found, out _))
                return found;
        }
        return result;
    }
}
