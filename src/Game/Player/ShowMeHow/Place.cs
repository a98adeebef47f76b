namespace Dunefall.Game.Player.ShowMeHow;

/// <summary>A place to which the line on the ground can lead.</summary>
/// <param name="Thing">What is there. Null on open ground, such as sand.</param>
/// <param name="Spot">Where the hero stands to act there.</param>
/// <param name="Reach">Tells when he can act there. If it is null, he only has to come to the spot.</param>
public readonly record struct Place(Transform? Thing, Vector3 Spot, IReach? Reach = null)
{
    public Place(Transform thing) : this(thing, thing.Position) { }

    /// <summary>Whether the hero has to stand exactly at the spot, such as behind a pump. The line then leads there
    /// even if he sees the thing.</summary>
    public bool IsExact { get; init; }

    /// <summary>Whether the thing is a piece that lies around.</summary>
    public bool IsPiece { get; init; }

    /// <summary>Whether the hero lacks something that he needs there. He then only has to see the place once.</summary>
    public bool IsToSee { get; init; }

    /// <summary>Metres that the hero could walk in the time that he needs after he has come here, such as to go on for
    /// what is still missing. See <see cref="LineDistances"/>. The line leads to the place with the shortest way, these
    /// metres included.</summary>
    public float Extra { get; init; }

    /// <summary>The machine for which the hero fetches something here. Null if he comes for the thing itself.</summary>
    public Transform? Machine { get; init; }

    /// <summary>Point at which the camera looks to show the place.</summary>
    public Vector3 Sight => Thing?.Position ?? Spot;

    public static implicit operator Place?(Transform? thing) => thing is null ? null : new Place(thing);

    /// <summary>Returns whether the same thing is at another place, even if the spot has moved. A heap of pieces is one
    /// thing, also when the hero has picked up some of them.</summary>
    public bool HasThingOf(Place other) => Thing == other.Thing && Reach == other.Reach
        || IsPiece && other.IsPiece && Vector3.Distance(Spot, other.Spot) < LineDistances.Heap;
}
