using System;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Player.Mining;

namespace Dunefall.Game.Production.Fields;

/// <summary>A plant and its soil: it waits for water, grows also while the game is closed, stands ripe, is harvested
/// and comes again. Who lets it stand too long finds it spoiled and gets nothing.</summary>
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
    ResourceDrops harvest = null!;
    int drop;
    PlantCellsController? bed;

    /// <summary>It can be watered from the beginning, and is never dead; otherwise somebody has to plant it
    /// first.</summary>
    public bool DryAtStart;

    /// <summary>In seconds: the first growth, every later one, how long it stays ripe, and how long the soil rests
    /// after a harvest.</summary>
    public float RipeDuration = 16;
    public float RipeDurationRecycle = 10;
    public float SpoiledDiration = 5;
    public float RecoveryDuration = 5;

    /// <summary>How much of the water that it needs it finds by itself in a second.</summary>
    public float AutoWateredSpeed = 1;

    /// <summary>Each planting needs water anew.</summary>
    public bool UseWaterForRecycle;

    public required PlantCell_Plant plant;
    public required PlantCell_Ground ground;

    /// <summary>What is struck at the harvest.</summary>
    public required ExtractableResource extractableResource;

    /// <summary>It has got enough water.</summary>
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
        harvest = extractableResource.Get<ResourceDrops>()!;
        drop = harvest.totalDropCount;
        bed = GetInParents<PlantCellsController>();
        plant.ResetState();
    }

    protected override void OnEnable() => extractableResource.onFelled += Harvest;
    protected override void OnDisable() => extractableResource.onFelled -= Harvest;

    protected override void OnStart()
    {
        if (this.LoadData(out SaveStruct? save))
            now = save;
        SetState(state > State.Dead ? state : DryAtStart ? State.Dry : State.Dead);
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

    /// <summary>It needs 1 altogether.</summary>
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
        // Whose clock was set back doesn't wait until it is right again.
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
        bool isCrop = target is State.Ripe or State.Spoiled;
        extractableResource.SetCollidersEnabled(isCrop);
        extractableResource.LockExtraction.Remove(this);
        if (!isCrop)
            extractableResource.LockExtraction.Add(this);
        harvest.totalDropCount = target == State.Spoiled ? 0 : drop;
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
