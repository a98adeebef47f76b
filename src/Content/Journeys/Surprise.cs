using System.Linq;
using Dunefall.Engine.Drawing;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Interface;
using Dunefall.Game.Player.View;

namespace Dunefall.Content.Journeys;

/// <summary>A moment that the player must not miss: the hero stops, the camera flies to a thing, and only then it
/// happens. <c>Place</c> is relative to the thing, and <c>Distance</c> is in metres.</summary>
sealed record Surprise(SceneObject Thing, Vector3 Place, float Distance = 24, float Seconds = 3)
{
    /// <summary>The thing that the player has just opened or repaired, if it isn't in the middle of the picture. Upright
    /// screens show less on both sides, so the camera moves until all of it is seen.</summary>
    public SceneObject? Opened { get; init; }

    public void Show(Action action) => Spotlight.Await(new Act(Rank.Scene)
    {
        begin = () => CameraStaticService.Swoop(View(), Seconds, happens: action),
    });

    /// <summary>Returns a function that finds the camera's place in the current window. It keeps to where the thing is
    /// now, because the thing may begin to move when the camera arrives.</summary>
    Func<Vector3> View()
    {
        var cameras = CameraHandler.GetInstance();
        var follower = cameras.mainCameraFollower;
        var place = Thing.transform.Point(Place) + Vector3.Normalize(follower.positionOffset) * Distance;
        if (Opened is null)
            return () => place;
        var box = Opened.GetAllInChildren<MeshView>().Select(static part => part.Bounds)
            .Aggregate(static (all, part) => all.Encapsulate(part));
        return () => Framing.MoveToShow(
            cameras.mainCamera, follower.GetCalculatedEuler(follower.rotationMode), box, place);
    }
}
