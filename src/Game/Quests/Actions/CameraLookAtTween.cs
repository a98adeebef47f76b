using Dunefall.Engine.Drawing;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Effects;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Places.Spawns;
using Dunefall.Game.Player;
using Dunefall.Game.Player.View;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.Actions;

/// <summary>Flies the camera to a place and back when the flight's turn comes. If the player has seen the place by
/// then, or the hero is on his way there, the flight is left out.</summary>
public sealed class CameraLookAtTween : GameAction
{
    /// <summary>Metres that the hero has walked towards a place when he is plainly on his way there.</summary>
    const float MetresOnTheWay = 8;

    /// <summary>Flies to the place of the step's first open condition that has one, instead of to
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

    /// <summary>When to fly. A flight at the start of a step happens only when the step begins for the first
    /// time.</summary>
    public GameActionExecuteAt executeAt = GameActionExecuteAt.Complete;

    /// <summary>Raised when the flight begins.</summary>
    public event Action? onFlight;

    public override void OnStartAction(SceneObject owner)
    {
        if (autoTarget && conditionValidator!.conditionArray.GetConditions<IConditionHasTarget>()
            .Find(static one => one is not Condition { IsDone: true }) is { } open)
            target = open.target;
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
        var start = Hero;
        Spotlight.Await(new Act(Rank.Flight)
        {
            delay = startDelay, begin = Move, end = CameraHandler.GetInstance().mainCameraFollower.StopFlight,
            place = () => Place,
            isKnown = () => Vector3.Distance(start, Place) - Vector3.Distance(Hero, Place) > MetresOnTheWay,
            isPointless = () => target == null || executeAt == GameActionExecuteAt.Start && !isOpen,
        });
    }

    void Move()
    {
        CameraStaticService.Swoop(Place, distance, lookDelay, euler);
        onFlight?.Invoke();
        foreach (var mesh in blinking)
            TweenUtilities.FlashMaterial(mesh, value: 0.3f, time: 0.5f, loops: 2, Colour.White);
    }

    Vector3 Place => target!.Position + offset;
    static Vector3 Hero => DiNodeExternal.Get<PlayerRoot>()?.transform.Position ?? default;
}
