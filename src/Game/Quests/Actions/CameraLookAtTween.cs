using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Effects;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;
using Dunefall.Game.Places.Spawns;
using Dunefall.Game.Player;
using Dunefall.Game.Player.View;
using Dunefall.Game.Quests.Panel;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.Actions;

/// Swings the camera to a place and back, while the hero waits.
public sealed class CameraLookAtTween : GameAction
{
    SceneObject owner = null!;

    /// What the step's first condition with a place is about, instead of <see cref="target"/>.
    public bool autoTarget;

    /// Where that is for which the hero has come on a journey.
    public bool searchMainGoal;
    public Transform? target;
    public Vector3 offset;

    /// Flash white as the camera leaves.
    public Renderer[] blinking = [];

    /// How the camera looks there, in degrees; otherwise as ever.
    public Vector3? euler;

    /// How far from the place it stops.
    public float distance = 85;

    /// In seconds: before it leaves, and at the place.
    public float startDelay, lookDelay = 1;
    public bool hideQuestUI;

    /// At the start only when the step begins for the first time.
    public GameActionExecuteAt executeAt = GameActionExecuteAt.Complete;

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
            Move();
            return;
        }
        if (hideQuestUI)
            Panel?.HideOnCameraTween(true);
        After(startDelay, owner, Move);
    }

    void Move()
    {
        // Whoever has the camera on another flight gives the hero back to the player at its end.
        if (target == null || !Fly())
        {
            ShowPanel();
            return;
        }
        PlayerRoot.Hold();
        foreach (var mesh in blinking)
            TweenUtilities.FlashMaterial(mesh, value: 0.3f, time: 0.5f, loops: 2, Colour.White);
    }

    bool Fly()
    {
        CameraStaticService.StopTutorCamera();
        return CameraHandler.GetInstance().mainCameraFollower.LookAtTween(target!.Position + offset, euler, distance, lookDelay, Return, isForced: true);
    }

    void Return()
    {
        User.GetInput().inputEnabled = true;
        ShowPanel();
    }

    void ShowPanel()
    {
        if (hideQuestUI)
            Panel?.HideOnCameraTween(false);
    }
}
