namespace Dunefall.Engine.Navigation;

/// <summary>The agents near one that looks for its way past others, as it sees them.</summary>
static class Crowd
{
    /// <summary>Factor by which people keep further apart than their radii, since they are wider than the gaps they can
    /// walk through.</summary>
    const float ElbowRoom = 1.25f;

    /// <summary>Metres within which others matter, however they move.</summary>
    const float NearMetres = 2.5f;

    /// <summary>Metres a second at which two people come closer to each other at most.</summary>
    const float ApproachMetresPerSecond = 5;

    static readonly List<Neighbour> neighbours = [];

    /// <summary>Notes everybody for whom somebody has to make way. Returns whether the hero is among them.</summary>
    public static bool Look(NavigationAgent me, Doing doing, Vector3 toGoal, float patience)
    {
        neighbours.Clear();
        bool isHeroNear = false;
        foreach (var other in NavigationWorld.Agents)
        {
            if (ReferenceEquals(other, me) || me.radius == 0 || other.radius == 0)
                continue;
            var away = (other.transform.Position - me.transform.Position) with { Y = 0 };
            var his = other.Doing;
            // The hero also makes way for those who are about to reach their place. One who still has far to go would
            // lead him along. If the hero stands, this only counts for one who wants to the hero's own place.
            if (doing == Doing.IsSteered && (toGoal == default
                ? other.WantsTo(me.transform.Position)
                : other.task == Doing.KeepsPlace && other.RemainingDistance < NearMetres))
                his = Doing.KeepsPlace;
            if (RightOfWay.SecondsAhead(doing, his) is not { } seconds
                || away.Length() > NearMetres + ApproachMetresPerSecond * seconds)
                continue;
            isHeroNear |= his == Doing.IsSteered;
            bool walks = his != Doing.KeepsPlace && other.IsOnWay;
            // The head of an animal needs as much room as its body.
            Add(away);
            if (other.headMetres > 0)
                Add(away + other.Ahead);
            if (me.headMetres > 0)
                Add(away - me.Ahead);
            if (me.headMetres > 0 && other.headMetres > 0)
                Add(away + other.Ahead - me.Ahead);

            void Add(Vector3 away)
            {
                // Two on the same spot go in opposite directions.
                if (away.Length() < 0.01f)
                    away.X = NavigationWorld.Agents.IndexOf(me) < NavigationWorld.Agents.IndexOf(other)
                        ? 0.01f
                        : -0.01f;
                var velocity = other.Velocity;
                float room = ElbowRoom * (me.radius + other.radius);
                if (walks && toGoal == default)
                {
                    // A walker may already have stopped because somebody stands in his way.
                    velocity = other.Wish;
                    seconds = MathF.Min(seconds, other.RemainingDistance / other.speed);
                }
                else if (walks && Vector3.Dot(away, toGoal) < 0 && away.Length() > room)
                    // People who walk only see what is ahead of them.
                    return;
                else if (!walks && toGoal != default && doing != Doing.IsSteered)
                    // Somebody may be standing near the place where he wants to go.
                    room = MathF.Min(room, (away - toGoal).Length());
                neighbours.Add(new(away, velocity, room * patience, seconds,
                    toGoal == default ? float.PositiveInfinity : toGoal.Length()));
            }
        }
        return isHeroNear;
    }

    /// <summary>Returns how many metres too close somebody comes to the others, and who is the first in his
    /// way.</summary>
    public static float FindLack(Vector3 velocity, out Neighbour first)
    {
        float most = 0;
        first = default;
        foreach (var one in neighbours)
            if (one.Lack(velocity) is var lack && lack > most)
                (most, first) = (lack, one);
        return most;
    }

    /// <summary>The same for a velocity with which he would make way.</summary>
    public static float FindLackAfter(Vector3 velocity)
    {
        float most = 0;
        foreach (var one in neighbours)
            most = MathF.Max(most, one.LackAfter(velocity));
        return most;
    }
}
