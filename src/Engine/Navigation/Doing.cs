namespace Dunefall.Engine.Navigation;

/// <summary>The kinds of things that an agent can be doing, as far as others have to know them to get past
/// it.</summary>
public enum Doing
{
    /// <summary>Stands there, and could just as well stand elsewhere.</summary>
    HasTime,

    /// <summary>Is on the way to a destination.</summary>
    Walks,

    /// <summary>Steps off a bench or out of a house, back onto the ground of the paths.</summary>
    GetsOntoGround,

    /// <summary>Works, sells, drinks, waits in a line, dances or sits.</summary>
    KeepsPlace,

    /// <summary>Is moved by something else, as the hero is by the player.</summary>
    IsSteered,
}
