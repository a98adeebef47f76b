using Dunefall.Engine.Running;
using Dunefall.Game.Core;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Player.Mining;

namespace Dunefall.Game.Production.Fields;

/// <summary>A plant and its soil. The plant needs water, grows even while the game is closed, can be harvested when it
/// is ripe, and then grows again. If the hero comes too late, it is spoiled and gives nothing.</summary>
[ExecutionOrder(Turn.Factories)]
public sealed class PlantCell : Component, ISaveable
{
    public enum State
    {
        None = 0,
        Dead = 1,
        Dry = 2,
        Growth = 3,
        Ripe = 4,
        Spoiled = 5,
        Collected = 6,
        ClearedCell = 7,
        ReadyForPlanting = 8,
    }

    public sealed class SaveStruct
    {
        public State State;
        public float WateredProgress;
        public double RipeProgressTimestamp;
        public float SpoiledProgress;
        public float RecoveryProgress;
        public int RecoveryCyclesCount;
    }

    SaveStruct now = new();
    ResourceDrops Drops => field ??= extractableResource.Get<ResourceDrops>()!;
    int drop;
    PlantCellsController? bed;

    /// <summary>Lets the player water the plant from the beginning. Otherwise, the soil is dead until something is
    /// planted there.</summary>
    public bool DryAtStart;

    /// <summary>Seconds that the plant needs to grow for the first time.</summary>
    public float RipeDuration = 16;

    /// <summary>Seconds that the plant needs to grow again after a harvest.</summary>
    public float RipeDurationRecycle = 10;

    /// <summary>Seconds after which a ripe plant spoils.</summary>
    public float SpoiledDiration = 5;

    /// <summary>Seconds for which the soil rests after a harvest.</summary>
    public float RecoveryDuration = 5;

    /// <summary>Water that the plant gets by itself each second. It needs 1 altogether.</summary>
    public float AutoWateredSpeed = 1;

    /// <summary>Makes the plant need new water after each harvest.</summary>
    public bool UseWaterForRecycle;

    public required PlantCell_Plant plant;
    public required PlantCell_Ground ground;

    /// <summary>The object that the hero strikes to harvest the plant.</summary>
    public required ExtractableResource extractableResource;

    /// <summary>An object that appears when the plant first grows, and then stays.</summary>
    public Transform? steps;

    /// <summary>Raised when the plant has got enough water.</summary>
    public event Action? onWatered;
    public event Action<PlantCell>? onRecovery;
    public event Action<State>? onStateChanged;

    public State state => now.State;
    public bool IsWatered => state is State.Growth or State.Ripe or State.Spoiled or State.Collected;

    public float GetRipeDuration() => now.RecoveryCyclesCount > 0 ? RipeDurationRecycle : RipeDuration;
    public float ReminedRipeTime => GetRipeDuration() - Grown;
    public float RipeProgressNormalized => Grown / GetRipeDuration();

    float Grown => MathF.Max(StringUtilities.SecondsPassedFromTimestamp(now.RipeProgressTimestamp), 0);

    protected override void OnCreate()
    {
        drop = Drops.totalDropCount;
        bed = GetInParents<PlantCellsController>();
        plant.ResetState();
    }

    protected override void OnEnable() => extractableResource.onFelled += Harvest;
    protected override void OnDisable() => extractableResource.onFelled -= Harvest;

    protected override void OnStart()
    {
        if (this.LoadData(out SaveStruct? save))
            now = save;
        var first = DryAtStart ? State.Dry : State.Dead;
        SetState(state > State.Dead ? state : first);
    }

    protected override void Update()
    {
        switch (state)
        {
            case State.Collected:
                Recover();
                break;
            case State.Ripe when (now.SpoiledProgress += GameTime.deltaTime) >= SpoiledDiration:
                SetState(State.Spoiled);
                break;
            case State.Growth:
                Grow();
                break;
            case State.Dry:
                Watering(AutoWateredSpeed * GameTime.deltaTime);
                break;
        }
        ground.SetHumidityValue(now.WateredProgress);
    }

    public bool CanWateting() => state == State.Dry && bed?.CanWatering() != false;

    /// <summary>Gives the plant water. It needs 1 altogether to begin to grow.</summary>
    public void Watering(float amount)
    {
        if (!CanWateting())
            return;
        now.WateredProgress += amount;
        if (now.WateredProgress >= 1)
            SetState(State.Growth);
    }

    public void Planting()
    {
        if (state is State.Dry or State.Growth or State.Ripe or State.Spoiled)
            return;
        extractableResource.CompleteFelledState();
        if (UseWaterForRecycle)
            now.WateredProgress = 0;
        now.RipeProgressTimestamp = 0;
        SetState(State.Dry);
    }

    public void PrepareForPlanting()
    {
        if (state == State.Dead)
            SetState(State.ReadyForPlanting);
    }

    public void ClearedCell() => SetState(State.ClearedCell);
    public bool IsReadyForPlanting() => state == State.ReadyForPlanting;

    public object Save() => now;

    void Grow()
    {
        // If the device's clock was set back, the plant starts to grow anew. Otherwise, it would have to wait until the
        // clock shows the old time again.
        if (now.RipeProgressTimestamp > StringUtilities.GetTimestamp())
            now.RipeProgressTimestamp = StringUtilities.GetTimestamp();
        plant.SetGrowthProgress(RipeProgressNormalized);
        if (Grown < GetRipeDuration())
            return;
        now.SpoiledProgress = 0;
        SetState(State.Ripe);
    }

    void Recover()
    {
        now.RecoveryProgress += GameTime.deltaTime;
        if (UseWaterForRecycle)
            now.WateredProgress = 1 - Math.Clamp(now.RecoveryProgress / RecoveryDuration, 0, 1);
        if (now.RecoveryProgress < RecoveryDuration)
            return;
        now.RecoveryCyclesCount++;
        SetState(State.ReadyForPlanting);
        onRecovery?.Invoke(this);
        Planting();
    }

    void Harvest(ExtractableResource crop)
    {
        if (state is not (State.Ripe or State.Spoiled))
            return;
        now.RecoveryProgress = 0;
        plant.SetNullStage();
        SetState(State.Collected);
    }

    void SetState(State target)
    {
        Show(target);
        now.State = target;
        if (IsWatered || now.RecoveryCyclesCount > 0)
            steps?.sceneObject.SetActive(true);
        bool isCrop = target is State.Ripe or State.Spoiled;
        extractableResource.SetCollidersEnabled(isCrop);
        extractableResource.LockExtraction.Remove(this);
        if (!isCrop)
            extractableResource.LockExtraction.Add(this);
        Drops.totalDropCount = target == State.Spoiled ? 0 : drop;
        if (target == State.Growth)
            onWatered?.Invoke();
        onStateChanged?.Invoke(target);
    }

    void Show(State target)
    {
        switch (target)
        {
            case State.Dead:
                plant.SetDeadStateInstantly();
                break;
            case State.Dry:
                plant.SetGrowthProgress(0);
                break;
            case State.Growth when now.RipeProgressTimestamp == 0:
                now.RipeProgressTimestamp = StringUtilities.GetTimestamp();
                break;
            case State.Ripe:
                plant.SetGrowthProgress(1);
                break;
            case State.Spoiled:
                plant.SetSpoiledState();
                break;
            case State.ClearedCell:
                plant.SetNullStage();
                break;
        }
    }
}
