namespace Dunefall.Engine.Navigation;

/// <summary>The table of who makes way for whom. It is explained in docs/how-it-works.md.</summary>
static class RightOfWay
{
    /// <summary>Returns how many seconds before the two would touch the seeker begins to make way for a neighbour. With
    /// 0, people only keep apart when they stand, and with null the neighbour doesn't matter.</summary>
    public static float? SecondsAhead(Doing seeker, Doing neighbour) => (seeker, neighbour) switch
    {
        // People who keep their place stay. The hero is led round everybody who doesn't leave him his way.
        (Doing.KeepsPlace or Doing.GetsOntoGround, _) => null,
        (Doing.IsSteered, Doing.GetsOntoGround or Doing.IsSteered) => null,
        (Doing.IsSteered, _) => SecondsAhead(neighbour, seeker) is null ? 0.35f : null,
        (_, Doing.IsSteered) => 0.7f,

        // People who have time step out of the way of walkers, who turn aside only if that isn't enough.
        (Doing.HasTime, Doing.Walks or Doing.GetsOntoGround) => 0.8f,
        (Doing.HasTime, _) => 0,
        (_, Doing.HasTime) => 0.4f,

        // Walkers keep to one side, and walk round people who keep their place.
        _ => 1.2f,
    };
}
