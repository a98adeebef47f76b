using System;
using System.Numerics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;
using Dunefall.Game.Player;
using Dunefall.Game.Quests.Panel;

namespace Dunefall.Content.Journeys;

/// <summary>Something for which everybody stops: the camera flies there, and it happens before the player's eyes. The place is as
/// seen from that thing; distance in metres.</summary>
sealed record Surprise(SceneObject Thing, Vector3 Place, float Distance = 24, float Seconds = 3)
{
    public void Show(Action happens)
    {
        PlayerRoot.Hold();
        Panel?.HideOnCameraTween(true);
        if (CameraHandler.GetInstance().mainCameraFollower.LookAtTween(
            Thing.transform.Point(Place),
            null,
            Distance,
            Seconds,
            Return,
            onHalfComplete: happens,
            isForced: true))
            return;
        happens();
        Return();
    }

    static UIQuestInfo? Panel => UIManager.GetModule<UIQuestInfo>();

    static void Return()
    {
        User.GetInput().inputEnabled = true;
        Panel?.HideOnCameraTween(false);
    }
}
