using System.Numerics;
using Dunefall.Content.Items;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Places;
using Dunefall.Game.Player.Pickups;

namespace Dunefall.Content.Home;

/// <summary>Wood that the sand sets free where Rufus looks for it: a piece now and then, and never two in one place.</summary>
static class Driftwood
{
    const float SecondsBetween = 15;

    static readonly Vector3 shore = new(-13.6f, 0, -5.8f);

    /// <summary>From there, and so far that he doesn't stand in it.</summary>
    static readonly Vector3[] places =
    [
        new(-0.4f, 0, 2.2f), new(2, 0, 1.7f), new(-2.3f, 0, 1.4f), new(-1, 0, -2.4f), new(2.7f, 0, 3.2f), new(-0.9f, 0, -3.8f),
    ];

    /// <summary>Also where one strolls about and waits for it, clear of the door of the first house.</summary>
    public static SceneObject Compose(out WalkPoint stroll)
    {
        stroll = new WalkPoint { radius = 1.2f };
        var ground = new SceneObject("Driftwood", at: shore) { stroll };
        foreach (var place in places)
            ground.Add(new SceneObject("Place", at: place));
        ground.Add(new Timed(SecondsBetween, () => SetFree(ground.transform.Children[GameRandom.Range(0, places.Length)])));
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
