namespace Dunefall.Engine.Navigation;

/// <summary>Somebody for whom the seeker has to make way, as the seeker sees him.</summary>
/// <param name="Away">The way from the seeker to the neighbour in metres, on level ground.</param>
/// <param name="Room">Metres that have to remain between the two.</param>
/// <param name="Seconds">Seconds ahead at which the neighbour begins to matter.</param>
/// <param name="Reach">Metres for which the seeker goes straight on. What comes later doesn't matter yet.</param>
readonly record struct Neighbour(Vector3 Away, Vector3 Velocity, float Room, float Seconds, float Reach)
{
    /// <summary>Metres by which the neighbour may come too close before the seeker makes way.</summary>
    const float ToleranceMetres = 0.03f;

    /// <summary>Metres that a seeker who makes way leaves in addition, so that he needn't do it again at
    /// once.</summary>
    const float SpareMetres = 0.02f;

    /// <summary>Seconds by which a seeker who makes way looks further ahead than before.</summary>
    const float SecondsOfForesight = 0.6f;

    /// <summary>Returns how many metres too close the seeker comes to the neighbour with a velocity.</summary>
    public float Lack(Vector3 velocity) => Lack(velocity, Room - ToleranceMetres, Seconds);

    /// <summary>The same for a velocity with which the seeker would make way. To wait for a neighbour who doesn't move
    /// is no way past him.</summary>
    public float LackAfter(Vector3 velocity) => Lack(velocity, Room + SpareMetres,
        Velocity == default ? float.PositiveInfinity : Seconds + SecondsOfForesight);

    /// <summary>Returns the seconds until the two are closest to each other.</summary>
    public float SecondsTo(Vector3 velocity)
    {
        var approach = velocity - Velocity;
        return Math.Clamp(Vector3.Dot(Away, approach) / MathF.Max(approach.LengthSquared(), 0.001f), 0, Seconds);
    }

    float Lack(Vector3 velocity, float room, float seconds)
    {
        const float secondsToPart = 0.25f;
        var approach = velocity - Velocity;
        float closing = Vector3.Dot(Away, approach);
        if (closing < 0.01f)
            return Away.Length() < room ? room - (Away - approach * secondsToPart).Length() : 0;
        float latest = MathF.Min(seconds, Reach / velocity.Length());
        return room - (Away - approach * MathF.Min(closing / approach.LengthSquared(), latest)).Length();
    }
}
