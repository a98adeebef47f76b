using System.Numerics;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Places;

/// <summary>Somewhere to stroll to.</summary>
public sealed class WalkPoint : Component
{
    const int Tries = 10;
    const float SearchDistance = 5;

    public bool Available = true;
    public float radius = 1;

    /// <summary>Only points that nothing separates from the middle.</summary>
    public bool raycastCheck;

    public Vector3 GetRandomPointInRadius()
    {
        var result = transform.Position;
        for (int i = 0; i < Tries; i++)
        {
            var point = transform.Position + GameRandom.InsideCircle() * radius;
            if (!NavigationWorld.FindNearest(point, out var found, SearchDistance))
                continue;
            if (!raycastCheck)
                result = found;
            else if (NavigationWorld.IsClear(transform.Position, found, out _))
                return found;
        }
        return result;
    }
}
