using Dunefall.Engine.Navigation;

namespace Dunefall.Game.Spare.Motion.Steering;

/// <summary>Steers a character around others that have this component, too. It is for characters that aren't moved by a
/// <see cref="NavigationAgent"/>.</summary>
public sealed class LocalAvoidance : Listed<LocalAvoidance>
{
    /// <summary>Metres ahead at which a character begins to step aside.</summary>
    const float SightMetres = 1;

    /// <summary>Metres to the left up to which another character counts as straight ahead, so
    /// that both pass on the same side.</summary>
    const float AheadMetres = 0.2f;

    public float radius = 0.35f;

    /// <summary>Of two characters, the one with the higher number steps aside; if
    /// the numbers are equal, both do.</summary>
    public float priority = 50;

    /// <summary>Keeps the character on its way, so that it never steps aside.</summary>
    public bool isLocked;

    /// <summary>Velocity at which the character wants to move, so that others see it coming.</summary>
    public Vector3 DesiredVelocity { get; private set; }

    /// <summary>Returns a velocity as fast as the wanted one that leads past others who are in the way.</summary>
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
            if (distance > room + SightMetres || Vector3.Dot(away, direction) <= 0
                || Vector3.Dot(away, flat - other.DesiredVelocity) <= 0)
                continue;
            turned +=
                left * ((Vector3.Dot(away, left) > AheadMetres ? -1 : 1) * 2 * (1 - distance / (room + SightMetres)));
        }
        return Vector3.Normalize(turned) * speed + new Vector3(0, desired.Y, 0);
    }
}
