using System;
using System.Numerics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Interface;
using Dunefall.Game.Player.View;
using Dunefall.Game.Quests.Panel;

namespace Dunefall.Content.Journeys;

/// <summary>Something for which everybody stops: the camera flies there, and it happens before the player's eyes. The
/// place is as seen from that thing; distance in metres.</summary>
sealed record Surprise(SceneObject Thing, Vector3 Place, float Distance = 24, float Seconds = 3)
{
    public void Show(Action happens)
    {
        Panel?.HideOnCameraTween(true);
        if (CameraStaticService.Swoop(Thing.transform.Point(Place), Distance, Seconds, onComplete: Return,
            happens: happens))
            return;
        happens();
        Return();
    }

    static UIQuestInfo? Panel => UIManager.GetModule<UIQuestInfo>();

    static void Return() => Panel?.HideOnCameraTween(false);
}
