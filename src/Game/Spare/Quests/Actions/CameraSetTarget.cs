using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;
using Dunefall.Game.Player;
using Dunefall.Game.Player.View;
using Dunefall.Game.Quests.Actions;
using Dunefall.Game.Quests.Panel;

namespace Dunefall.Game.Spare.Quests.Actions;

/// <summary>Lets the camera follow another target for a while when the step is done.</summary>
public sealed class CameraSetTarget : GameAction
{
    SceneObject owner = null!;

    public required Transform target;
    public required PlayerCameraPoint playerCameraPoint;

    /// <summary>Seconds before the camera turns to the target.</summary>
    public float startDelay;

    /// <summary>Seconds before the camera returns to the hero.</summary>
    public float lookDelay;

    /// <summary>Stops the hero as soon as the step is done, not only when the camera turns.</summary>
    public bool disableInputOnStart;
    public bool hideQuestUI;

    static UIQuestInfo? Panel => UIManager.GetModule<UIQuestInfo>();

    public override void OnStartAction(SceneObject owner) => this.owner = owner;

    public override void FireAction()
    {
        if (target == null)
            return;
        if (startDelay <= 0)
        {
            HandOver();
            return;
        }
        if (disableInputOnStart)
            PlayerRoot.Hold();
        if (hideQuestUI)
            Panel?.HideOnCameraTween(true);
        After(startDelay, owner, HandOver);
    }

    void HandOver()
    {
        if (target != null)
        {
            PlayerRoot.Hold();
            CameraHandler.GetInstance().mainCameraFollower.SetTarget(target);
        }
        After(target == null ? 0 : lookDelay, owner, Return);
    }

    void Return()
    {
        playerCameraPoint.ApplyCamera(TransformFollower.InitialUpdateType.UpdateSmoothly);
        User.GetInput().inputEnabled = true;
        if (hideQuestUI)
            Panel?.HideOnCameraTween(false);
    }
}
