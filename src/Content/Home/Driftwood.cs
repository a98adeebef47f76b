using Dunefall.Content.Items;
using Dunefall.Game.Places;
using Dunefall.Game.Player.Movement;
using Dunefall.Game.Player.Pickups;

namespace Dunefall.Content.Home;

/// <summary>Pieces of wood that the sand uncovers now and then, where Rufus looks for them. There are never two in the
/// same place.</summary>
static class Driftwood
{
    const float SecondsBetweenPieces = 15;

    /// <summary>Metres from the hero within which he would pick up a piece at once.</summary>
    const float ReachMetres = 2;

    /// <summary>Point around which Rufus strolls while he waits for wood: away from the wood itself, and from the price
    /// board of the first house, which lies between the two.</summary>
    static readonly Vector3 waitingPlace = new(-9.8f, 0, -9.1f);

    static readonly Vector3[] places =
    [
        new(-14, 0, -3.6f), new(-11.6f, 0, -4.1f), new(-15.9f, 0, -4.4f),
        new(-14.6f, 0, -8.2f), new(-10.9f, 0, -2.6f), new(-14.5f, 0, -9.6f),
    ];

    public static SceneObject Compose(out WalkPoint stroll)
    {
        stroll = new WalkPoint { radius = 0.9f };
        var ground = new SceneObject("Driftwood", at: waitingPlace) { stroll };
        foreach (var place in places)
            ground.Add(new SceneObject("Place", at: place - waitingPlace));
        ground.Add(
            new Repeating(SecondsBetweenPieces,
                () => SetFree(ground.transform.Children[GameRandom.Range(0, places.Length)])));
        return ground;
    }

    /// <summary>Puts a piece of wood at a place, unless one lies there already or the hero stands there. When somebody
    /// picks it up, it returns to its pool, and the place is free again.</summary>
    static void SetFree(Transform place)
    {
        if (place.Children.Length > 0 || !RoomToAppear.At(place.Position, ReachMetres)
            || Item.Wood.CreatePickUpObject(1) is not { } piece)
            return;
        piece.transform.SetParent(place);
        piece.transform.LocalPosition = Vector3.Zero;
        piece.Get<PickUpResource>()!.SetTriggerEnable(true);
    }
}
