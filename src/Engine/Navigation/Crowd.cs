namespace Dunefall.Engine.Navigation;

/// <summary>The neighbours of a seeker, who looks for his way past them.</summary>
static class Crowd
{
    /// <summary>Factor by which people keep further apart than their radii, since they are wider than the gaps they can
    /// walk through.</summary>
    const float ElbowRoom = 1.25f;

    /// <summary>Metres within which neighbours matter, however they move.</summary>
    const float NearMetres = 2.5f;

    /// <summary>Metres a second at which two people come closer to each other at most.</summary>
    const float ApproachMetresPerSecond = 5;

    static readonly List<Neighbour> neighbours = [];

    /// <summary>Notes all neighbours for whom the seeker has to make way. Returns whether the hero is among
    /// them.</summary>
    public static bool Look(NavigationAgent seeker, Doing doing, Vector3 toGoal, float roomShare)
    {
        neighbours.Clear();
        bool isHeroNear = false;
        foreach (var neighbour in NavigationWorld.Agents)
        {
            if (ReferenceEquals(neighbour, seeker) || seeker.radius == 0 || neighbour.radius == 0)
                continue;
            var away = (neighbour.transform.Position - seeker.transform.Position) with { Y = 0 };
            var his = neighbour.Doing;
            // The hero also makes way for neighbours who are about to reach their place. One who still has far to go
            // would lead him along. If the hero stands, this only counts for one who wants to the hero's own place.
            if (doing == Doing.IsSteered && (toGoal == default
                ? neighbour.WantsTo(seeker.transform.Position)
                : neighbour.holdsPlace && neighbour.RemainingDistance < NearMetres))
                his = Doing.KeepsPlace;
            if (RightOfWay.SecondsAhead(doing, his) is not { } seconds
                || away.Length() > NearMetres + ApproachMetresPerSecond * seconds)
                continue;
            isHeroNear |= his == Doing.IsSteered;
            bool walks = his != Doing.KeepsPlace && neighbour.IsOnWay;
            // The head of an animal needs as much room as its body.
            Add(away);
            if (neighbour.headMetres > 0)
                Add(away + neighbour.Ahead);
            if (seeker.headMetres > 0)
                Add(away - seeker.Ahead);
            if (seeker.headMetres > 0 && neighbour.headMetres > 0)
                Add(away + neighbour.Ahead - seeker.Ahead);

            void Add(Vector3 away)
            {
                // Two on the same spot go in opposite directions.
                if (away.Length() < 0.01f)
                    away.X = NavigationWorld.Agents.IndexOf(seeker) < NavigationWorld.Agents.IndexOf(neighbour)
                        ? 0.01f
                        : -0.01f;
                var velocity = neighbour.Velocity;
                float room = ElbowRoom * (seeker.radius + neighbour.radius);
                if (walks && toGoal == default)
                {
                    // A neighbour who walks may already have stopped because the seeker stands in his way.
                    velocity = neighbour.Wish;
                    seconds = MathF.Min(seconds, neighbour.RemainingDistance / neighbour.speed);
                }
                else if (walks && Vector3.Dot(away, toGoal) < 0 && away.Length() > room)
                    // People who walk only see what is ahead of them.
                    return;
                else if (!walks && toGoal != default && doing != Doing.IsSteered)
                    // The neighbour may be standing near the place where the seeker wants to go.
                    room = MathF.Min(room, (away - toGoal).Length());
                neighbours.Add(new(away, velocity, room * roomShare, seconds,
                    toGoal == default ? float.PositiveInfinity : toGoal.Length()));
            }
        }
        return isHeroNear;
    }

    /// <summary>Returns how many metres too close the seeker comes to his neighbours with a velocity, and who is most
    /// in his way.</summary>
    public static float FindLack(Vector3 velocity, out Neighbour first)
    {
        float most = 0;
        first = default;
        foreach (var one in neighbours)
            if (one.Lack(velocity) is var lack && lack > most)
                (most, first) = (lack, one);
        return most;
    }

    /// <summary>The same for a velocity with which the seeker would make way.</summary>
    public static float FindLackAfter(Vector3 velocity)
    {
        float most = 0;
        foreach (var one in neighbours)
            most = MathF.Max(most, one.LackAfter(velocity));
        return most;
    }
}
