using System;
using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Motion.Ragdolls;

/// <summary>Notices when somebody runs into a thing so hard that it should fall.</summary>
public sealed class Topples : Component
{
    /// <summary>Who only leans on it doesn't overturn it.</summary>
    public float leastSpeed = 1;

    /// <summary>Of the push, for each metre per second of whoever comes: along his way and up.</summary>
    public float along = 1;
    public float upwards = 0.3f;

    /// <summary>With the velocity that the push gives.</summary>
    public event Action<Vector3>? onToppled;

    /// <summary>As long as somebody stands where it stood.</summary>
    public event Action? onCrowded;

    protected override void OnTriggerEnter(Collider other)
    {
        if (!IsSomebody(other, out var body))
            return;
        var way = body.velocity with { Y = 0 };
        if (way.Length() >= leastSpeed)
            onToppled?.Invoke(way * along + new Vector3(0, way.Length() * upwards, 0));
    }

    protected override void OnTriggerStay(Collider other)
    {
        if (IsSomebody(other, out _))
            onCrowded?.Invoke();
    }

    static bool IsSomebody(Collider other, [NotNullWhen(true)] out Rigidbody? body)
    {
        body = other.isTrigger ? null : other.Body;
        return body is { isUpright: true };
    }
}
