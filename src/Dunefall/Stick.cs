namespace Dunefall;

/// <summary>A stick whose middle is where it rests, because the springs of a worn one don't bring it back to
/// zero.</summary>
sealed class Stick
{
    /// <summary>How far a stick moves from its middle before it counts, as a share of its full way.</summary>
    const float DeadZone = 0.2f;

    /// <summary>Farthest from zero at which a stick can rest, as a share of its full way. Farther out, a thumb holds
    /// it, or the device only looks like a gamepad.</summary>
    const float FarthestRest = 0.4f;

    /// <summary>How far a resting stick may seem to move, as a share of its full way.</summary>
    const float Tremor = 0.02f;

    /// <summary>Seconds after which a stick that doesn't move must be resting. No thumb is that steady for so
    /// long.</summary>
    const double SecondsToRest = 5;

    /// <summary>Seconds after which a new stick that doesn't move must be resting. It doesn't steer before that, so no
    /// push is lost.</summary>
    const double SecondsToFirstRest = 0.5;

    Vector2 middle;
    Vector2 stillAt;
    double stillSince;
    bool hasRested;

    /// <summary>Returns where the stick is pushed, with a length of at most 1. A push that is there from the beginning
    /// counts only after its release.</summary>
    public Vector2 Read(Vector2 position, double seconds)
    {
        if (Vector2.Distance(position, stillAt) > Tremor)
            (stillAt, stillSince) = (position, seconds);
        if (seconds > stillSince + (hasRested ? SecondsToRest : SecondsToFirstRest) && stillAt.Length() <= FarthestRest)
            middle = stillAt;
        var push = FromMiddle(position);
        float length = push.Length();
        // Springs don't bring a stick back to the same place each time. Near zero, no thumb pushes it.
        bool rests = length <= DeadZone || position.Length() <= DeadZone;
        hasRested |= rests;
        return rests || !hasRested
            ? Vector2.Zero
            : push / length * Math.Min(1, (length - DeadZone) / (1 - DeadZone));
    }

    /// <summary>Returns which share of the way from the middle to the rim the stick has gone, in the direction of the
    /// point at which it would reach the rim. A full push thus keeps its force and direction wherever the middle
    /// is.</summary>
    Vector2 FromMiddle(Vector2 position)
    {
        var way = position - middle;
        if (way == Vector2.Zero)
            return way;
        float ahead = Vector2.Dot(middle, way);
        float square = way.LengthSquared();
        // The point middle + way * timesToRim lies on the rim, so it is 1 away from zero.
        float timesToRim = (MathF.Sqrt(ahead * ahead + square * (1 - middle.LengthSquared())) - ahead) / square;
        return middle / timesToRim + way;
    }
}
