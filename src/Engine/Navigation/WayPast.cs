using System.Linq;

namespace Dunefall.Engine.Navigation;

/// <summary>Finds the way of somebody, called the seeker, past his neighbours. Knows from <see cref="Crowd"/> for whom
/// he makes way, and nothing of paths.</summary>
static class WayPast
{
    /// <summary>Highest speed of a seeker who gets out of the hero's way, however slowly he strolls.</summary>
    const float HurryMetresPerSecond = 3.5f;

    /// <summary>Degrees between two directions that are tried.</summary>
    const int StepDegrees = 15;

    /// <summary>Ways past neighbours for a seeker who walks. He turns a little rather than slow down, and slows down
    /// rather than turn round. The paces are shares of his usual one.</summary>
    static readonly Way[] walking = Sort(180, [0.5f, 1], static way => way.Turn / 45 + 2 - 2 * way.Pace);

    /// <summary>The same for a seeker who is in the hero's way. He may also run.</summary>
    static readonly Way[] hurrying = Sort(180, [0.5f, 1, 2], static way => way.Turn / 45 + 2 * MathF.Abs(1 - way.Pace));

    /// <summary>Ways round neighbours for the hero, who doesn't lose speed.</summary>
    static readonly Way[] led = Sort(60, [1], static way => way.Turn, step: 5);

    /// <summary>Steps out of the way of a neighbour who comes. They lead to the side rather than on ahead of him, and
    /// never towards him. The paces are in metres a second.</summary>
    static readonly Way[] aside = Sort(90, [0.8f, 1.6f, 2.4f, HurryMetresPerSecond],
        static way => (90 - way.Turn) / 30 + way.Pace / 2);

    /// <summary>Steps away from a neighbour who stands too close.</summary>
    static readonly Way[] apart = Sort(90, [0.8f, 1.6f, 2.4f, HurryMetresPerSecond],
        static way => way.Turn / 45 + way.Pace / 2);

    /// <summary>A turn to either side in degrees, and a pace.</summary>
    readonly record struct Way(float Turn, float Pace);

    /// <summary>Returns a velocity with which the seeker gets past all neighbours. If nobody is in his way, it is the
    /// one that he wants.</summary>
    /// <param name="toGoal">The offset of the place to which he wants to go now, or zero if he stands.</param>
    /// <param name="pace">The speed at which he wants to go there.</param>
    /// <param name="roomShare">The share of the usual room that he leaves his neighbours.</param>
    public static Vector3 Find(NavigationAgent seeker, Doing doing, Vector3 toGoal, float pace, float roomShare = 1)
    {
        bool isHeroNear = Crowd.Look(seeker, doing, toGoal, roomShare);
        var wanted = toGoal == default ? default : Vector3.Normalize(toGoal) * pace;
        float least = Crowd.FindLack(wanted, out var first);
        if (least <= 0)
            return wanted;
        var (ways, ahead) = (isHeroNear ? hurrying : walking, toGoal);
        if (toGoal == default)
            (ways, ahead, pace) = first.Velocity == default ? (apart, -first.Away, 1) : (aside, first.Velocity, 1);
        else if (doing == Doing.IsSteered)
            ways = led;
        ahead = Vector3.Normalize(ahead);
        var right = new Vector3(ahead.Z, 0, -ahead.X);
        // A seeker who already goes to one side keeps to it.
        float side = Vector3.Dot(seeker.Velocity, right);
        if (MathF.Abs(side) < 0.1f)
            side = -Vector3.Dot(first.Away, right);
        side = side < 0 ? -1 : 1;
        uint ground = doing == Doing.IsSteered ? GroundKinds.BehindTheHero : seeker.Outside;
        // A seeker who already makes way goes on like that, or two people would tremble in front of each other. Only
        // the hero comes too fast for that.
        if (!isHeroNear && doing != Doing.IsSteered && seeker.Velocity != default)
        {
            var on = toGoal == default ? seeker.Velocity : Vector3.Normalize(seeker.Velocity) * pace;
            if (Crowd.FindLackAfter(on) <= 0 && HasGround(seeker.transform.Position, on, first, toGoal, ground))
                return toGoal == default
                    ? on
                    : TurnBack(MathF.Atan2(Vector3.Dot(on, right), Vector3.Dot(on, ahead)) * Angles.ToDegrees, pace);
        }
        var best = wanted;
        foreach (var one in ways)
        {
            float speed = MathF.Min(one.Pace * pace, MathF.Max(pace, HurryMetresPerSecond));
            for (int i = 0; i < 2; i++, side = -side)
            {
                var velocity = Turned(one.Turn * side) * speed;
                // A seeker never turns round towards a neighbour who comes from behind.
                if (one.Turn > 90 && Vector3.Dot(velocity, first.Away) > 0)
                    continue;
                float lack = Crowd.FindLackAfter(velocity);
                if (lack > 0 && lack >= least || !HasGround(seeker.transform.Position, velocity, first, toGoal, ground))
                    continue;
                if (lack <= 0)
                    return toGoal == default ? velocity : TurnBack(one.Turn * side, speed);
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
                if (Crowd.FindLackAfter(Turned(middle) * speed) <= 0)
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

    /// <summary>Returns whether there is ground for the seeker's velocity: where he steps, and on that side of the
    /// neighbour who is in his way.</summary>
    static bool HasGround(Vector3 from, Vector3 velocity, Neighbour neighbour, Vector3 toGoal, uint ground)
    {
        const float stepSeconds = 0.2f;
        float when = neighbour.SecondsTo(velocity);
        if (toGoal == default)
            return IsClear(Vector3.Zero, velocity * MathF.Max(when, stepSeconds));
        if (!IsClear(Vector3.Zero, velocity * stepSeconds))
            return false;
        var ahead = Vector3.Normalize(toGoal);
        var sideways = velocity - ahead * Vector3.Dot(velocity, ahead);
        if (sideways.Length() < 0.1f)
            return true;
        var his = neighbour.Away + neighbour.Velocity * when;
        // In a narrow place, the seeker passes with less room.
        var beside = his + Vector3.Normalize(sideways) * MathF.Min(neighbour.Room, (his - velocity * when).Length());
        float further = MathF.Min(neighbour.Room, Vector3.Dot(toGoal - beside, ahead));
        return further < 0 || IsClear(Vector3.Zero, beside) && IsClear(beside, beside + ahead * further);

        bool IsClear(Vector3 begin, Vector3 end) => NavigationWorld.IsClear(from + begin, from + end, out _, ground);
    }
}
