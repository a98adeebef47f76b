using System.Linq;

namespace Dunefall.Engine.Navigation;

/// <summary>Finds the way past others who are near. Knows from <see cref="RightOfWay"/> who makes way for whom, and nothing
/// of paths.</summary>
static class WayPast
{
    /// <summary>Factor by which people keep further apart than their radii, since they are wider than the gaps they can
    /// walk through.</summary>
    const float ElbowRoom = 1.25f;

    /// <summary>Metres within which others matter, however they move.</summary>
    const float NearMetres = 2.5f;

    /// <summary>Metres a second at which two people come closer to each other at most.</summary>
    const float ApproachMetresPerSecond = 5;

    /// <summary>Highest speed of somebody who gets out of the hero's way, however slowly he strolls.</summary>
    const float HurryMetresPerSecond = 3.5f;

    /// <summary>Degrees between two directions that are tried.</summary>
    const int StepDegrees = 15;

    /// <summary>Ways past others for somebody who walks. He turns a little rather than slow down, and slows down rather than
    /// turn round. The paces are shares of his usual one.</summary>
    static readonly Way[] walking = Sort(180, [0.5f, 1], static way => way.Turn / 45 + 2 - 2 * way.Pace);

    /// <summary>The same for somebody who is in the hero's way. He may also run.</summary>
    static readonly Way[] hurrying = Sort(180, [0.5f, 1, 2], static way => way.Turn / 45 + 2 * MathF.Abs(1 - way.Pace));

    /// <summary>Ways round others for the hero, who doesn't lose speed.</summary>
    static readonly Way[] led = Sort(60, [1], static way => way.Turn, step: 5);

    /// <summary>Steps out of the way of somebody who comes. They lead to the side rather than on ahead of him, and never
    /// towards him. The paces are in metres a second.</summary>
    static readonly Way[] aside = Sort(90, [0.8f, 1.6f, 2.4f, HurryMetresPerSecond],
        static way => (90 - way.Turn) / 30 + way.Pace / 2);

    /// <summary>Steps away from somebody who stands too close.</summary>
    static readonly Way[] apart = Sort(90, [0.8f, 1.6f, 2.4f, HurryMetresPerSecond],
        static way => way.Turn / 45 + way.Pace / 2);

    /// <summary>Those for whom somebody has to make way just now.</summary>
    static readonly List<Neighbour> neighbours = [];

    /// <summary>A turn to either side in degrees, and a pace.</summary>
    readonly record struct Way(float Turn, float Pace);

    /// <summary>Returns a velocity with which somebody gets past all others. If nobody is in his way, it is the one that he
    /// wants.</summary>
    /// <param name="way">The straight way that he wants to go now, or zero if he stands.</param>
    /// <param name="pace">The speed at which he wants to go there.</param>
    /// <param name="patience">The share of the usual room that he leaves others.</param>
    public static Vector3 Find(NavigationAgent me, Doing doing, Vector3 way, float pace, float patience = 1)
    {
        bool isHeroNear = Look(me, doing, way, patience);
        var wanted = way == default ? default : Vector3.Normalize(way) * pace;
        float least = FindLack(wanted, out var first);
        if (least <= 0)
            return wanted;
        var (ways, ahead) = (isHeroNear ? hurrying : walking, way);
        if (way == default)
            (ways, ahead, pace) = first.Velocity == default ? (apart, -first.Away, 1) : (aside, first.Velocity, 1);
        else if (doing == Doing.IsSteered)
            ways = led;
        ahead = Vector3.Normalize(ahead);
        var right = new Vector3(ahead.Z, 0, -ahead.X);
        // He keeps to the side on which he is already.
        float side = Vector3.Dot(me.Velocity, right);
        if (MathF.Abs(side) < 0.1f)
            side = -Vector3.Dot(first.Away, right);
        side = side < 0 ? -1 : 1;
        uint ground = doing == Doing.IsSteered ? GroundKinds.BehindTheHero : me.Outside;
        var best = wanted;
        foreach (var one in ways)
        {
            float speed = MathF.Min(one.Pace * pace, MathF.Max(pace, HurryMetresPerSecond));
            for (int i = 0; i < 2; i++, side = -side)
            {
                var velocity = Turned(one.Turn * side) * speed;
                float lack = FindLackAfter(velocity);
                if (lack > 0 && lack >= least || !HasGround(me.transform.Position, velocity, first, way, ground))
                    continue;
                if (lack <= 0)
                    return way == default ? velocity : TurnBack(one.Turn * side, speed);
                (best, least) = (velocity, lack);
            }
        }
        return best;

        Vector3 Turned(float degrees)
        {
            var (sin, cos) = MathF.SinCos(degrees * Angles.ToRadians);
            return ahead * cos + right * sin;
        }

        // Turns no further than he has to.
        Vector3 TurnBack(float enough, float speed)
        {
            float tooLittle = enough - MathF.Sign(enough) * StepDegrees;
            for (int i = 0; i < 4; i++)
            {
                float middle = (tooLittle + enough) / 2;
                if (FindLackAfter(Turned(middle) * speed) <= 0)
                    enough = middle;
                else
                    tooLittle = middle;
            }
            return Turned(enough) * speed;
        }
    }

    static Way[] Sort(int most, float[] paces, Func<Way, float> cost, int step = StepDegrees)
    {
        var all = new List<Way>();
        for (int turn = 0; turn <= most; turn += step)
            foreach (float pace in paces)
                all.Add(new(turn, pace));
        return [.. all.OrderBy(cost)];
    }

    /// <summary>Returns whether there is ground for a velocity: where he steps, and on that side of the one who is in his
    /// way.</summary>
    static bool HasGround(Vector3 from, Vector3 velocity, Neighbour other, Vector3 way, uint ground)
    {
        const float stepSeconds = 0.2f;
        float when = other.SecondsTo(velocity);
        if (way == default)
            return IsClear(Vector3.Zero, velocity * MathF.Max(when, stepSeconds));
        if (!IsClear(Vector3.Zero, velocity * stepSeconds))
            return false;
        var ahead = Vector3.Normalize(way);
        var aside = velocity - ahead * Vector3.Dot(velocity, ahead);
        if (aside.Length() < 0.1f)
            return true;
        var his = other.Away + other.Velocity * when;
        // In a narrow place, he passes him with less room.
        var beside = his + Vector3.Normalize(aside) * MathF.Min(other.Room, (his - velocity * when).Length());
        float further = MathF.Min(other.Room, Vector3.Dot(way - beside, ahead));
        return further < 0 || IsClear(Vector3.Zero, beside) && IsClear(beside, beside + ahead * further);

        bool IsClear(Vector3 begin, Vector3 end) => NavigationWorld.IsClear(from + begin, from + end, out _, ground);
    }

    /// <summary>Returns how many metres too close somebody comes to the others, and who is the first in his way.</summary>
    static float FindLack(Vector3 velocity, out Neighbour first)
    {
        float most = 0;
        first = default;
        foreach (var one in neighbours)
            if (one.Lack(velocity) is var lack && lack > most)
                (most, first) = (lack, one);
        return most;
    }

    static float FindLackAfter(Vector3 velocity)
    {
        float most = 0;
        foreach (var one in neighbours)
            most = MathF.Max(most, one.LackAfter(velocity));
        return most;
    }

    /// <summary>Notes everybody for whom somebody has to make way. Returns whether the hero is among them.</summary>
    static bool Look(NavigationAgent me, Doing doing, Vector3 way, float patience)
    {
        neighbours.Clear();
        bool isHeroNear = false;
        foreach (var other in NavigationWorld.Agents)
        {
            if (ReferenceEquals(other, me))
                continue;
            var away = (other.transform.Position - me.transform.Position) with { Y = 0 };
            var his = other.Doing;
            // The hero makes way only where somebody has to work, or is about to.
            if (doing == Doing.IsSteered && way == default && other.WantsTo(me.transform.Position))
                his = Doing.KeepsPlace;
            if (RightOfWay.SecondsAhead(doing, his) is not { } seconds
                || away.Length() > NearMetres + ApproachMetresPerSecond * seconds)
                continue;
            isHeroNear |= his == Doing.IsSteered;
            // Two people on the same spot go in opposite directions.
            if (away.Length() < 0.01f)
                away.X = NavigationWorld.Agents.IndexOf(me) < NavigationWorld.Agents.IndexOf(other) ? 0.01f : -0.01f;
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
                var velocity = other.Velocity;
                float room = ElbowRoom * (me.radius + other.radius);
                if (his == Doing.Walks && doing == Doing.HasTime)
                {
                    // He may already have stopped because somebody stands in his way.
                    velocity = other.Wish;
                    seconds = MathF.Min(seconds, other.RemainingDistance / other.speed);
                }
                else if (his == Doing.Walks && Vector3.Dot(away, way) < 0 && away.Length() > room)
                    // Those who walk only see what is ahead of them.
                    return;
                else if (his != Doing.Walks && way != default)
                    // Somebody may be standing near the place where he wants to go.
                    room = MathF.Min(room, (away - way).Length());
                neighbours.Add(new(away, velocity, room * patience, seconds,
                    way == default ? float.PositiveInfinity : way.Length()));
            }
        }
        return isHeroNear;
    }
}
