using System.Numerics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Navigation;

/// <summary>Steers somebody who moves by himself round others who have one too.</summary>
public sealed class LocalAvoidance : Listed<LocalAvoidance>
{
    /// <summary>Metres ahead at which he begins to step aside.</summary>
    const float Sight = 1;

    /// <summary>Who is less than that to the left is still straight ahead: both then pass on the same side.</summary>
    const float Ahead = 0.2f;

    public float radius = 0.35f;

    /// <summary>Whoever has the higher number steps aside; of two equal ones, both.</summary>
    public float priority = 50;

    /// <summary>Keeps to its way, whoever comes.</summary>
    public bool isLocked;

    /// <summary>Where its owner wants to go; others see it come.</summary>
    public Vector3 DesiredVelocity { get; private set; }

    /// <summary>As fast as wanted, past whoever is in the way.</summary>
    public Vector3 Avoid(Vector3 desired)
    {
        DesiredVelocity = desired;
        var flat = desired with { Y = 0 };
        float speed = flat.Length();
        if (speed < 1e-4f)
            return desired;
        var direction = flat / speed;
        var left = new Vector3(-direction.Z, 0, direction.X);
        var turned = direction;
        foreach (var other in All)
        {
            if (ReferenceEquals(other, this) || other.priority > priority
                && other.DesiredVelocity.LengthSquared() > 0.01f)
                continue;
            var away = (other.transform.Position - transform.Position) with { Y = 0 };
            float room = radius + other.radius;
            float distance = away.Length();
            if (distance > room + Sight || Vector3.Dot(away, direction) <= 0
                || Vector3.Dot(away, flat - other.DesiredVelocity) <= 0)
                continue;
            turned += left * ((Vector3.Dot(away, left) > Ahead ? -1 : 1) * 2 * (1 - distance / (room + Sight)));
        }
        return Vector3.Normalize(turned) * speed + new Vector3(0, desired.Y, 0);
    }
}
