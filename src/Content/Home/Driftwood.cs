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
    const float SecondsBetween = 30;

    static readonly Vector3[] places =
    [
        new(-14, 0, -4.6f), new(-12.2f, 0, -3.4f), new(-15.6f, 0, -2.8f), new(-10.4f, 0, -4.4f), new(-13.4f, 0, -5.6f), new(-16, 0, -6.4f),
    ];

    /// <summary>Also where one strolls about and waits for it.</summary>
    public static SceneObject Compose(out WalkPoint shore)
    {
        shore = new WalkPoint { radius = 2 };
        var ground = new SceneObject("Driftwood");
        foreach (var place in places)
            ground.Add(new SceneObject("Place", at: place));
        ground.transform.Children[0].sceneObject.Add(shore);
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
