using System;
using System.Numerics;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Motion.Ragdolls;

/// Notices when somebody runs into a thing so hard that it should fall.
public sealed class Topples : Component
{
    /// Who only leans on it doesn't overturn it.
    public float leastSpeed = 1;

    /// Of the push, for each metre per second of whoever comes: along his way and up.
    public float along = 1, upwards = 0.3f;

    /// With the velocity that the push gives.
    public event Action<Vector3>? onToppled;

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.isTrigger || other.Body is not { isUpright: true } body)
            return;
        var way = body.velocity with { Y = 0 };
        if (way.Length() >= leastSpeed)
            onToppled?.Invoke(way * along + new Vector3(0, way.Length() * upwards, 0));
    }
}
