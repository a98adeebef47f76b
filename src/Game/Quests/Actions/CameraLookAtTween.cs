using System;
using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Effects;
using Dunefall.Game.Interface;
using Dunefall.Game.Places.Spawns;
using Dunefall.Game.Player.View;
using Dunefall.Game.Quests.Panel;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.Actions;

/// <summary>Swings the camera to a place and back, as soon as nobody is busy.</summary>
public sealed class CameraLookAtTween : GameAction
{
    SceneObject owner = null!;

    /// <summary>What the step's first condition with a place is about, instead of <see cref="target"/>.</summary>
    public bool autoTarget;

    /// <summary>Where that is for which the hero has come on a journey.</summary>
    public bool searchMainGoal;
    public Transform? target;
    public Vector3 offset;

    /// <summary>Flash white as the camera leaves.</summary>
    public Renderer[] blinking = [];

    /// <summary>How the camera looks there, in degrees; otherwise as ever.</summary>
    public Vector3? euler;

    /// <summary>How far from the place it stops; when null, as far as it is from the hero.</summary>
    public float? distance = 85;

    /// <summary>In seconds: before it leaves, and at the place.</summary>
    public float startDelay;
    public float lookDelay = 1;
    public bool hideQuestUI;

    /// <summary>At the start only when the step begins for the first time.</summary>
    public GameActionExecuteAt executeAt = GameActionExecuteAt.Complete;

    /// <summary>The camera leaves the hero.</summary>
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

    /// <summary>Whoever reads a window or walks on doesn't wait for it, but it for him. By then he may have found the
    /// place himself.</summary>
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
            if ((executeAt == GameActionExecuteAt.Complete || isOpen) && target != null && !IsSeen)
                Move();
        });
    }

    void Move()
    {
        if (target == null || !CameraStaticService.Swoop(Place, distance, lookDelay, euler, ShowPanel))
        {
            ShowPanel();
            return;
        }
        onFlight?.Invoke();
        foreach (var mesh in blinking)
            TweenUtilities.FlashMaterial(mesh, value: 0.3f, time: 0.5f, loops: 2, Colour.White);
    }

    Vector3 Place => target!.Position + offset;

    bool IsSeen =>
        CameraHandler.GetInstance().mainCamera.WorldToViewport(Place) is { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 };

    void ShowPanel()
    {
        if (hideQuestUI)
            Panel?.HideOnCameraTween(false);
    }
}
