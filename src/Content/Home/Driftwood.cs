using System.Numerics;
using Dunefall.Content.Items;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Places;
using Dunefall.Game.Player.Pickups;

namespace Dunefall.Content.Home;

/// <summary>Wood that the sand sets free where Rufus looks for it: a piece now and then, and never two in one
/// place.</summary>
static class Driftwood
{
    const float SecondsBetween = 15;

    /// <summary>Where one strolls about and waits for it: clear of it, and of the first house, whose price lies between
    /// the two.</summary>
    static readonly Vector3 waiting = new(-9.8f, 0, -9.1f);

    static readonly Vector3[] places =
    [
        new(-14, 0, -3.6f), new(-11.6f, 0, -4.1f), new(-15.9f, 0, -4.4f),
        new(-14.6f, 0, -8.2f), new(-10.9f, 0, -2.6f), new(-14.5f, 0, -9.6f),
    ];

    public static SceneObject Compose(out WalkPoint stroll)
    {
        stroll = new WalkPoint { radius = 0.9f };
        var ground = new SceneObject("Driftwood", at: waiting) { stroll };
        foreach (var place in places)
            ground.Add(new SceneObject("Place", at: place - waiting));
        ground.Add(
            new Timed(SecondsBetween, () => SetFree(ground.transform.Children[GameRandom.Range(0, places.Length)])));
        return ground;
    }

    /// <summary>A piece that somebody takes leaves its place for its pool.</summary>
    static void SetFree(Transform place)
    {
        if (place.Children.Length > 0 || Item.Wood.CreatePickUpObject(1) is not { } piece)
            return;
        piece.transform.SetParent(place);
        piece.transform.LocalPosition = Vector3.Zero;
        piece.Get<PickUpResource>()!.SetTriggerEnable(true);
    }
}
