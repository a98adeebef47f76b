using Dunefall.Engine.Drawing;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Effects;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Interface;
using Dunefall.Game.Places.Spawns;
using Dunefall.Game.Player.View;
using Dunefall.Game.Quests.Panel;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.Actions;

/// <summary>Flies the camera to a place and back as soon as the player isn't busy.</summary>
public sealed class CameraLookAtTween : GameAction
{
    SceneObject owner = null!;

    /// <summary>Flies to the place of the step's first condition that has one, instead of to
    /// <see cref="target"/>.</summary>
    public bool autoTarget;

    /// <summary>Flies to the main goal of the current journey.</summary>
    public bool searchMainGoal;
    public Transform? target;
    public Vector3 offset;

    /// <summary>Objects that flash white when the flight begins.</summary>
    public Renderer[] blinking = [];

    /// <summary>Rotation of the camera at the place, in degrees. When null, it keeps its usual one.</summary>
    public Vector3? euler;

    /// <summary>Metres between the camera and the place. When null, the usual distance from the hero.</summary>
    public float? distance = 85;

    /// <summary>Seconds before the flight begins.</summary>
    public float startDelay;

    /// <summary>Seconds for which the camera stays at the place.</summary>
    public float lookDelay = 1;

    /// <summary>Holds the quest card back during <see cref="startDelay"/>, so that it doesn't appear just before the
    /// flight hides it.</summary>
    public bool hideQuestUI;

    /// <summary>When to fly. A flight at the start of a step happens only when the step begins for the first
    /// time.</summary>
    public GameActionExecuteAt executeAt = GameActionExecuteAt.Complete;

    /// <summary>Raised when the flight begins.</summary>
    public event Action? onFlight;

    static UIQuestInfo? Panel => UIManager.GetModule<UIQuestInfo>();

    public override void OnStartAction(SceneObject owner)
    {
        this.owner = owner;
        if (autoTarget && conditionValidator!.conditionArray.GetConditions<IConditionHasTarget>() is [var first, ..])
            target = first.target;
        if (searchMainGoal)
            target = MainGoalSpawn.Find<MainGoalSpawn>()?.transform;
        if (executeAt == GameActionExecuteAt.Start && isFirstRun && isOpen)
            Begin();
    }

    public override void FireAction()
    {
        if (executeAt == GameActionExecuteAt.Complete)
            Begin();
    }

    void Begin()
    {
        if (target == null)
            return;
        if (startDelay <= 0)
        {
            Ask();
            return;
        }
        if (hideQuestUI)
            Panel?.HideOnCameraTween(true);
        After(startDelay, owner, Ask);
    }

    /// <summary>Flies now, or as soon as the player isn't busy reading or walking. If he has seen the place by then,
    /// the flight is left out. At the end of a step, it is enough if another flight has shown it.</summary>
    void Ask()
    {
        if (QuietMoment.IsNobodyBusy)
        {
            Move();
            return;
        }
        ShowPanel();
        QuietMoment.AwaitPause(() =>
        {
            if ((executeAt == GameActionExecuteAt.Complete || isOpen) && !IsSeen)
                Move();
        }, isPointless: () => executeAt == GameActionExecuteAt.Complete && CameraHandler.IsAway && IsSeen);
    }

    void Move()
    {
        if (target == null || !CameraStaticService.Swoop(Place, distance, lookDelay, euler))
        {
            ShowPanel();
            return;
        }
        onFlight?.Invoke();
        foreach (var mesh in blinking)
            TweenUtilities.FlashMaterial(mesh, value: 0.3f, time: 0.5f, loops: 2, Colour.White);
    }

    Vector3 Place => target!.Position + offset;

    bool IsSeen => target != null
        && Utilities.IsVectorInCameraViewRange(Place, CameraHandler.GetInstance().mainCamera, range: default);

    void ShowPanel()
    {
        if (hideQuestUI)
            Panel?.HideOnCameraTween(false);
    }
}
