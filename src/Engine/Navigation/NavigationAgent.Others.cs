namespace Dunefall.Engine.Navigation;

// How an agent gets past others and out of their way.
public sealed partial class NavigationAgent
{
    /// <summary>Factor by which two people who stand keep further apart than their radii, since people are wider than
    /// the gaps they can walk through.</summary>
    const float ElbowRoom = 1.25f;

    /// <summary>The same for somebody who overtakes a slower person. With more, he would slow down beside him and never
    /// get past.</summary>
    const float PassingRoom = 0.9f;

    /// <summary>Seconds before the hero would run into an agent at which it begins to step aside.</summary>
    const float SecondsAhead = 0.4f;

    /// <summary>The side on which the agent passes those who don't make way: 1 for the left, −1 for the right, and 0
    /// while nobody is in its way.</summary>
    int side;

    /// <summary>The direction in which the agent steps out of the hero's way, or zero while he doesn't come.</summary>
    Vector3 dodge;

    /// <summary>Tells whether the agent should slow down, because it walks too close behind
    /// another one who goes the same way.</summary>
    bool LetsGoAhead(float seconds)
    {
        bool isPastMe = false;
        foreach (var other in NavigationWorld.Agents)
        {
            if (ReferenceEquals(other, this))
            {
                isPastMe = true;
                continue;
            }
            var away = Flat(other.transform.Position - transform.Position);
            // The agents before this one in the list have already taken their step. Counted, it could make each of two
            // find the other one ahead.
            if (!isPastMe)
                away -= other.Velocity * seconds;
            float room = (other.speed < speed ? PassingRoom : ElbowRoom) * (radius + other.radius);
            if (away.Length() >= room || Vector3.Dot(other.Velocity, Velocity) <= 0)
                continue;
            // Both find the same one of them ahead, even if their ways cross.
            float lead = Vector3.Dot(away, Vector3.Normalize(Velocity + other.Velocity));
            if (MathF.Abs(lead) < 0.01f ? !isPastMe : lead > 0)
                return true;
        }
        return false;
    }

    /// <summary>Returns the velocity for a few steps away from agents that are too close, and out of the hero's way
    /// before he comes. If something else moves this object, only agents that also keep their place count, and those
    /// that want to come to this very place. All others step aside themselves.</summary>
    public Vector3 MakeWay()
    {
        const float speedPerMetre = 4;
        // Little time is left when the hero comes.
        const float dodgePerMetre = 12;
        const float minSpeed = 0.1f;
        const float stepMetres = 0.3f;
        var aside = Vector3.Zero;
        var between = Vector3.UnitX;
        var strongest = Vector3.Zero;
        var nextDodge = Vector3.Zero;
        foreach (var other in NavigationWorld.Agents)
        {
            if (ReferenceEquals(other, this))
            {
                // Two agents on the same spot go in opposite directions.
                between = -between;
                continue;
            }
            if (other.updatePosition && (holdsPlace || !updatePosition && !Wants(other)))
                continue;
            var away = Flat(transform.Position - other.transform.Position);
            bool isComing = IsComing(other, ref away);
            float distance = away.Length();
            float lack = ElbowRoom * (radius + other.radius) - distance;
            if (lack <= 0)
                continue;
            var outwards = distance > 0.001f ? away / distance : between;
            // If a wall is on this side, there is still time to cross the hero's way. The agent then keeps to the side
            // that it has chosen, or a hero who swerves would run into it.
            if (isComing && distance < lack && (dodge != default
                ? Vector3.Dot(outwards, dodge) < -0.5f
                : !HasRoom(outwards, lack) && HasRoom(-outwards, lack + 2 * distance)))
                (outwards, lack) = (-outwards, lack + 2 * distance);
            if (isComing)
                nextDodge = outwards;
            var push = outwards * lack * (isComing ? dodgePerMetre : speedPerMetre);
            aside += push;
            if (push.LengthSquared() > strongest.LengthSquared())
                strongest = push;
        }
        dodge = nextDodge;
        if (strongest.Length() <= minSpeed)
            return Vector3.Zero;
        // In front of a wall or between two people, the way out is to the side.
        var left = new Vector3(-strongest.Z, 0, strongest.X);
        foreach (var way in (System.ReadOnlySpan<Vector3>)[aside, left, -left])
            if (way.Length() > minSpeed && HasRoom(way, stepMetres))
                return way;
        return aside;

        bool HasRoom(Vector3 way, float metres) => NavigationWorld.IsClear(
            transform.Position, transform.Position + Vector3.Normalize(way) * metres, out _, Outside);

        bool Wants(NavigationAgent other) =>
            other.HasPath && Flat(other.Destination - transform.Position).Length() < radius + other.radius;
    }

    /// <summary>Tells whether this agent should interrupt its walk, because the hero would run into it.</summary>
    bool IsInTheWay()
    {
        const float marginMetres = 0.1f;
        foreach (var other in NavigationWorld.Agents)
        {
            if (other.updatePosition)
                continue;
            var away = Flat(transform.Position - other.transform.Position);
            if (IsComing(other, ref away) && away.Length() < ElbowRoom * (radius + other.radius) + marginMetres)
                return true;
        }
        return false;
    }

    /// <summary>Tells whether another agent that something else moves, such as the hero, will pass this one in a
    /// moment. If so, <paramref name="away"/> changes from the way that leads from him to this agent to the one that
    /// leads from the point where he passes.</summary>
    bool IsComing(NavigationAgent other, ref Vector3 away)
    {
        if (other.updatePosition || holdsPlace && !HasPath || other.body is not { } body)
            return false;
        var velocity = Flat(body.velocity);
        float pace = velocity.Length();
        if (pace < 0.1f)
            return false;
        var ahead = velocity / pace;
        float metres = Vector3.Dot(away, ahead);
        // The hero doesn't catch up with somebody who walks ahead of him as fast as he does.
        float approach = pace - MathF.Max(0, Vector3.Dot(Velocity, ahead));
        if (metres <= 0 || metres > MathF.Min(SecondsAhead * pace, approach))
            return false;
        away -= ahead * metres;
        // Right in the middle of his way, one side is as good as the other.
        if (away.Length() < 0.01f)
            away = new Vector3(-ahead.Z, 0, ahead.X) * 0.01f;
        return true;
    }

    /// <summary>Turns a direction aside from other agents that are in the way. Those at the destination don't count,
    /// nor do those who go ahead and aren't slower. In front of a gap the agent keeps to the side that it has chosen, or
    /// it would turn to and fro.</summary>
    Vector3 Avoid(Vector3 direction)
    {
        const float sightMetres = 0.5f;
        // An agent that would hardly touch somebody turns only a little.
        const float fullOverlapMetres = 0.2f;
        var left = new Vector3(-direction.Z, 0, direction.X);
        float corner = Flat(path.Points[next] - transform.Position).Length();
        float turn = 0;
        bool isFree = true;
        foreach (var other in NavigationWorld.Agents)
        {
            if (ReferenceEquals(other, this)
                || other.Velocity != Vector3.Zero && other.avoidancePriority > avoidancePriority)
                continue;
            var away = Flat(other.transform.Position - transform.Position);
            float room = radius + other.radius;
            float distance = away.Length();
            // People who set out from the same place first have to part.
            if (other.HasPath && other.speed >= speed && distance > room / 2
                && Vector3.Dot(other.Velocity, direction) > speed / 3)
                continue;
            float ahead = Vector3.Dot(away, direction);
            float overlap = room - (away - direction * MathF.Min(ahead, corner)).Length();
            if (distance > room + sightMetres || ahead <= 0 || overlap <= 0
                || Vector3.Dot(away, direction * speed - other.Velocity) <= 0
                || Flat(other.transform.Position - Destination).Length() < room)
                continue;
            int nearer = Vector3.Dot(away, left) > 0 ? -1 : 1;
            // Somebody who only stands there steps to the other side himself.
            if (other is not { updatePosition: true, holdsPlace: false, HasPath: false })
            {
                isFree = false;
                if (side == 0)
                    // A line of people often stands along a wall.
                    side = other.holdsPlace && !NavigationWorld.IsClear(
                        transform.Position, other.transform.Position + left * (nearer * room), out _, Outside)
                        ? -nearer
                        : nearer;
                nearer = side;
            }
            turn += nearer * (other.holdsPlace ? 5 : 2) * (1 - distance / (room + sightMetres))
                * MathF.Min(1, overlap / fullOverlapMetres);
        }
        if (isFree)
            side = 0;
        return turn == 0 ? direction : Vector3.Normalize(direction + left * turn);
    }
}
