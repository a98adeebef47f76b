namespace Dunefall.Engine.Navigation;

/// <summary>What somebody does just now, as far as others have to know it to get past him.</summary>
enum Doing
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
