using Dunefall.Content.Journeys;
using Dunefall.Content.People;
using Dunefall.Content.Quests;
using Dunefall.Engine.Sound;
using Dunefall.Game.Quests.Moments;
using Dunefall.Game.Sounds;

namespace Dunefall.Content.Home;

/// <summary>The view from the lookout tower, which the player is shown once: the hero lights a lamp, and far in the
/// north a light answers.</summary>
static class LookoutTowerMoment
{
    public const string Name = "Lookout";

    /// <summary>Height of the tower's platform, in metres.</summary>
    const float PlatformHeight = 6.32f;

    public static SceneObject[] Watchers =>
    [
        Performer.Create(
            "hero", "binoculars", new Vector3(-0.75f, PlatformHeight, 28.6f), yaw: 346, ("binoculars", "tool_r")),
        Performer.Create("villager_ada", "cheer", new Vector3(0.5f, PlatformHeight, 28.1f), 340),
    ];

    public static SceneObject Compose()
    {
        var view = LookoutTowerView.Compose();
        view.Add([.. Watchers]);
        var tubes = new AudioSource();
        view.Add(new SceneObject("Spyglass")
        {
            new AppearingSound { source = tubes, clips = [AudioClips.Find("spyglass")] }, tubes
        });
        var answer = new AudioSource { clip = AudioClips.Find("jingle_light") };
        return new SceneObject(Name)
        {
            new FarView
            {
                saveKey = "moment_far_view",
                view = view, surprise = new Things(view)[LookoutTowerView.Answer], sound = answer,
                eye = LookoutTowerView.Eye,
                tilt = LookoutTowerView.Tilt, uprightYaw = LookoutTowerView.UprightYaw,
                fieldOfView = LookoutTowerView.FieldOfView, far = LookoutTowerView.Far,
            },
            answer, view,
        };
    }
}
