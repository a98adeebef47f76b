using Dunefall.Engine.BehaviourTrees;
using Dunefall.Engine.Running;
using Dunefall.Game.Core;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Places;
using Dunefall.Game.Villagers.Homes;
using Dunefall.Game.Villagers.Needs;

namespace Dunefall.Game.Villagers.Life;

/// <summary>The state of a villager that is saved, such as his place, his job and the stage of his life.</summary>
[ExecutionOrder(Turn.Villagers)]
public sealed class VillagerState : Component, ISaveable
{
    public sealed class SaveData
    {
        public RoutineType CurrentRoutine;
        public ActionType CurrentAction;
        public Vector3 WorldPosition;
        public Quaternion WorldRotation;
        public SmartObjectTag WorkPlaceTag;
        public bool IsDisabled;
        public bool IsInsideDorm;
        public bool IsNeedToGoInsideDorm;
    }

    const float SecondsBetweenLooks = 0.1f;
    const float ViewMetres = 10;

    BehaviourTree Tree => field ??= GetInChildren<BehaviourTree>(includeInactive: true)!;
    VillagerMind Mind => field ??= Get<VillagerMind>()!;

    VillagerCollection? collection;
    VillageManager? village;
    StarveData starve = null!;
    ThirstData thirst = null!;
    bool isLoaded;
    float cullDelay;

    public bool disabled;
    public ActionType actionType;
    public RoutineType routineType;

    /// <summary>Jobs that the villager can have. The story adds more of them.</summary>
    public List<SmartObjectTag> availableWork = [];

    public event Action<ActionType>? OnActionChanged;

    public ActionType Action => actionType;
    public RoutineType Routine => routineType;

    /// <summary>Returns true if the villager has to go into a house, because the village has more people than may stay
    /// outdoors.</summary>
    public bool IsNeedToGoInsideDorm { get; set; }
    public bool IsInsideDorm { get; set; }

    /// <summary>Returns true while something waits for the villager outdoors, such as his work or a
    /// gathering.</summary>
    public Func<bool> isNeededOutdoors = static () => false;

    /// <summary>Time of the game at which the villager last entered or left his house.</summary>
    public double TimeAtDoor { get; private set; }

    public bool ThirstEnabled => thirst.Enabled;
    public bool StarveEnabled => starve.Enabled;
    public bool TomatoDesireEnabled => Mind.Data.TryGetValue(out BuyDesireData? desire) && desire.Enabled;

    protected override void OnCreate()
    {
        collection = DiNodeExternal.Get<VillagerCollection>();
        village = DiNodeExternal.Get<VillageManager>();
        starve = Mind.Data.Ensure<StarveData>();
        thirst = Mind.Data.Ensure<ThirstData>();
        Load();
        SetActivate(!disabled);
        Mind.Agent.avoidancePriority = GameRandom.Range(50, 60);
        // A trapped villager keeps his place, like one at work, and others make way for him.
        Mind.Agent.updatePosition = actionType != ActionType.NeedHelp;
    }

    /// <summary>Puts a saved villager back onto the ground, which isn't known before the scene starts.</summary>
    protected override void OnStart()
    {
        if (isLoaded && actionType != ActionType.NeedHelp)
            Mind.Agent.Warp(transform.Position);
    }

    /// <summary>Switches the tasks of a villager under rubble off while he is far from what the camera shows.</summary>
    protected override void Update()
    {
        if (disabled || actionType != ActionType.NeedHelp || (cullDelay -= GameTime.deltaTime) > 0)
            return;
        cullDelay = SecondsBetweenLooks;
        var seen = CameraHandler.GetInstance().mainCamera.GetCameraCenterFloorPoint(0);
        Tree.Enabled = !Mind.IsUnderRubble
            || Vector3.DistanceSquared(transform.Position, seen) <= ViewMetres * ViewMetres;
    }

    protected override void OnDestroy() => collection?.Remove(Mind.Root);

    public void SetActionType(ActionType action)
    {
        actionType = action;
        if (action == ActionType.Routine && village?.IsVillageExceedMaxAliveCount() == true)
            IsNeedToGoInsideDorm = true;
        if (action != ActionType.NeedHelp)
            Mind.Agent.updatePosition = Tree.Enabled = true;
        OnActionChanged?.Invoke(action);
    }

    public void SetRoutine(RoutineType routine) => routineType = routine;
    public void AddAvailableWork(SmartObjectTag work) => availableWork.Add(work);
    public void RemoveAvailableWork(SmartObjectTag work) => availableWork.Remove(work);

    /// <summary>Lets the villager have a job until <see cref="EndWork"/>. Meanwhile he can't take it again.</summary>
    public void BeginWork(SmartObjectTag work)
    {
        RemoveAvailableWork(work);
        Mind.workPlaceTag = work;
        SetRoutine(RoutineType.Work);
    }

    public void EndWork()
    {
        AddAvailableWork(Mind.workPlaceTag);
        Mind.workPlaceTag = SmartObjectTag.Default;
        SetRoutine(RoutineType.Idle);
    }

    public void SetThirstState(bool enabled, bool setValue, float value) => thirst.Set(enabled, setValue, value);
    public void SetStarveState(bool enabled, bool setValue, float value) => starve.Set(enabled, setValue, value);
    public void SetConnectedDorm(Dorm dorm) => Mind.dorm = dorm;

    /// <summary>Lets the villager stay in his house until <see cref="LeaveDorm"/>. His tasks rest meanwhile.</summary>
    public void EnterDorm()
    {
        IsInsideDorm = true;
        TimeAtDoor = GameTime.time;
        // Components that are switched off aren't asked at the next save.
        foreach (var part in GetAllInChildren<ISaveable>())
            part.ForceSave();
        Tree.Enabled = false;
        sceneObject.SetActive(false);
    }

    public void LeaveDorm()
    {
        IsNeedToGoInsideDorm = false;
        if (!IsInsideDorm)
            return;
        IsInsideDorm = false;
        TimeAtDoor = GameTime.time;
        sceneObject.SetActive(true);
        Tree.Enabled = true;
    }

    public void SetActivate(bool isActive)
    {
        if (isActive)
            collection?.Add(Mind.Root);
        else
            collection?.Remove(Mind.Root);
        Tree.Enabled = isActive;
    }

    public object Save() => new SaveData
    {
        CurrentRoutine = routineType, CurrentAction = actionType,
        WorldPosition = transform.Position, WorldRotation = transform.Rotation,
        WorkPlaceTag = Mind.workPlaceTag, IsDisabled = disabled,
        IsInsideDorm = IsInsideDorm, IsNeedToGoInsideDorm = IsNeedToGoInsideDorm,
    };

    void Load()
    {
        if (!this.LoadData(out SaveData? save))
            return;
        isLoaded = true;
        SetActionType(save.CurrentAction);
        routineType = save.CurrentRoutine;
        disabled = save.IsDisabled;
        Mind.workPlaceTag = save.WorkPlaceTag;
        IsNeedToGoInsideDorm = save.IsNeedToGoInsideDorm;
        IsInsideDorm = save.IsInsideDorm;
        transform.Position = save.WorldPosition;
        transform.Rotation = save.WorldRotation;
        if (!IsInsideDorm)
            return;
        village?.ArriveToVillage(Mind.Root, sendEvents: false);
        sceneObject.SetActive(false);
    }
}
