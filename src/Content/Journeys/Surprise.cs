using Dunefall.Game.Interface;
using Dunefall.Game.Player.View;

namespace Dunefall.Content.Journeys;

/// <summary>A moment that the player must not miss: the hero stops, the camera flies to a thing, and only then it
/// happens. <c>Place</c> is relative to the thing, and <c>Distance</c> is in metres.</summary>
sealed record Surprise(SceneObject Thing, Vector3 Place, float Distance = 24, float Seconds = 3)
{
    public void Show(Action action) => Spotlight.Await(new Act(Rank.Scene)
    {
        begin = () => CameraStaticService.Swoop(Thing.transform.Point(Place), Distance, Seconds, happens: action),
    });
}
