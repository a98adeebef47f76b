using System;
using System.Numerics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Navigation;

/// <summary>Keeps agents away from where it stands, while it is enabled: a rock, a closed gate.</summary>
public sealed class NavigationObstacle : Component
{
    const float AgentRadius = 0.3f;
    const float Tolerance = 0.1f;

    Vector3 markedAt;
    Vector3 markedReach;

    public Vector3 center { get; set { field = value; NavigationWorld.Changed(); } }
    public Vector3 size { get; set { field = value; NavigationWorld.Changed(); } } = Vector3.One;

    /// <summary>What kind of ground it makes of its place; without one nobody gets through.</summary>
    public int? area { get; set; }

    /// <summary>Where that differs from square to square. Who changes it says so: <see cref="LookAgain"/>.</summary>
    public Func<Vector3, int>? areaAt { get; set; }

    public void LookAgain() => NavigationWorld.Changed();

    protected override void OnEnable()
    {
        transform.BecameStale += NavigationWorld.CheckObstacles;
        NavigationWorld.Add(this);
    }

    protected override void OnDisable()
    {
        transform.BecameStale -= NavigationWorld.CheckObstacles;
        NavigationWorld.Remove(this);
    }

    /// <summary>Far enough from where it was marked to be marked anew; a rock that is struck only trembles.</summary>
    internal bool HasMoved()
    {
        var (min, max) = Reach();
        return Vector3.Distance(min, markedAt) > Tolerance || Vector3.Distance(max - min, markedReach) > Tolerance;
    }

    internal void Mark()
    {
        var (min, max) = Reach();
        markedAt = min;
        markedReach = max - min;
    }

    /// <summary>The upright box round everything that it keeps agents from.</summary>
    internal (Vector3 min, Vector3 max) Reach()
    {
        var half = Vector3.Abs(size * transform.Scale) / 2;
        var reach = Vector3.Abs(transform.Right * half.X) + Vector3.Abs(transform.Up * half.Y)
            + Vector3.Abs(transform.Forward * half.Z)
            + new Vector3(AgentRadius);
        var middle = transform.Point(center);
        return (middle - reach, middle + reach);
    }

    internal int? KindAt(Vector3 ground) => areaAt?.Invoke(ground) ?? area;

    /// <summary>The ground that it covers at this moment.</summary>
    internal Cover Spread()
    {
        var half = Vector3.Abs(size * transform.Scale) / 2 + new Vector3(AgentRadius);
        return new Cover(transform.Point(center), Quaternion.Inverse(transform.Rotation), half + Vector3.UnitY);
    }

    /// <summary>A turned box: its middle, the way back from its turn, and half its size.</summary>
    internal readonly record struct Cover(Vector3 Middle, Quaternion Back, Vector3 Half)
    {
        public bool Contains(Vector3 ground)
        {
            var away = Vector3.Abs(Vector3.Transform(ground - Middle, Back));
            return away.X <= Half.X && away.Y <= Half.Y && away.Z <= Half.Z;
        }
    }
}
