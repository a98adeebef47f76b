using System;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Expeditions.Data;
using Dunefall.Game.Expeditions.Goals;
using Dunefall.Game.Expeditions.Levels;
using Dunefall.Game.Expeditions.Screens;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Screens;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Motion.Movement;
using Dunefall.Game.Places;
using Dunefall.Game.Player;
using Dunefall.Game.Player.Pickups;
using Dunefall.Game.Reports;

namespace Dunefall.Game.Expeditions.Visit;

/// <summary>Runs a visit from its first moment: it makes the level, counts what is done and found there, and ends
/// it.</summary>
[ExecutionOrder(Turn.Journey)]
public sealed class ExpeditionSceneService : Component
{
    sealed class SaveData
    {
        public string level = "";
    }

    const string SaveKey = "journey_level";
    const float SecondsBeforePopup = 1.5f;

    /// <summary>How a place comes into being.</summary>
    public abstract class LocationType
    {
        public abstract void Init(int level);
        public virtual void Disable() { }
    }

    /// <summary>Out of cells.</summary>
    public sealed class GeneratedLocation(LocationGenerator generator) : LocationType
    {
        public override void Init(int level)
        {
            generator.Generate(level);
            UpdateGround();
        }

        public void Init(string eventKey)
        {
            generator.Generate(eventKey);
            UpdateGround();
        }

        public override void Disable() => generator.sceneObject.SetActive(false);
    }

    /// <summary>As a whole, always the same.</summary>
    public sealed class TemplateLocation(Component parent, Template template) : LocationType
    {
        public override void Init(int level)
        {
            template.Spawn(parent.transform);
            UpdateGround();
        }
    }

    public required ExpeditionData data;

    /// <summary>Ordinary levels, and those of the story.</summary>
    public required LocationType defaultGeneration;
    public required GeneratedLocation eventGeneration;
    public required QuestParent questParent;

    public event Action? OnExpeditionComplete;

    public ExpeditionData Data => data;
    public ExpeditionLevelData CurrentExpeditionData => data.CurrentExpeditionLevelData;
    public int Level => data.Level;
    public int LoopedLevel => data.GetLoopedLevel(Level);

    string LevelName => data.EventName == "" ? $"level {LoopedLevel + 1}" : data.EventName;

    protected override void OnCreate()
    {
        DiNodeExternal.Add(this, "");
        data.Load();
        if (data.EventName != "" && data.GetExpeditionLevel(data.EventName) is null)
        {
            Log.Warning($"This game has no visit \"{data.EventName}\" any more", this);
            data.ResetEvent();
        }
        BeginAnewOnAnotherLevel();
        data.StartLevel();
        NamePlaceOfReports($"{data.expeditionName}_{Level + 1}");
        if (CurrentExpeditionData.GoalData.checkByTreasures)
            UIExpedition.onHomeClick += TreasureCheck;
        if (data.EventName == "")
        {
            eventGeneration.Disable();
            defaultGeneration.Init(LoopedLevel);
        }
        else
        {
            defaultGeneration.Disable();
            eventGeneration.Init(data.EventName);
        }
        var running = CurrentExpeditionData;
        questParent.onUpdate += (_, completed) => running.GoalData.questsCompleteCount = completed;
    }

    /// <summary>What the level stands on is there only now.</summary>
    protected override void OnStart()
    {
        UpdateGround();
        UIManager.GetModule<UIHome>()?.onLeave += Leave;
    }

    protected override void OnDisable() => UIExpedition.onHomeClick -= TreasureCheck;

    public void TrackCollectedItem(CommonItem item, int count) => CurrentExpeditionData.ResourcesData.Add(item, count);

    public void TreasureCheck()
    {
        if (data.CheckByTreasure())
            UIExpedition.onHomeClick -= TreasureCheck;
    }

    public void CompleteMainGoal(bool showPopup, bool dontCompleteGoal)
    {
        if (!dontCompleteGoal)
            data.SetGoalCompelte();
        if (showPopup)
            ShowPopup();
    }

    /// <summary>After a moment to enjoy it, if the hero is still there.</summary>
    public void ShowPopup() =>
        Tweening.CallAnyway(SecondsBeforePopup,
            () => UIManager.GetModule<UIExpedition>()?.ShowPopup(SceneManager.Active.Name, data), target: this);

    /// <summary>The hero goes home, by whichever button. A visit that searches for something isn't over before that is
    /// found.</summary>
    public void Leave()
    {
        var visit = CurrentExpeditionData;
        if (data.IsSearch)
            Log.Message("dont skip");
        else
            CompleteExpedition(showPopup: false, dontCompleteGoal: false);
        visit.ClearCollectedResources();
        WayHome.Leave();
    }

    /// <summary>The next visit leads to the next level.</summary>
    public void CompleteExpedition(bool showPopup, bool dontCompleteGoal)
    {
        CompleteMainGoal(showPopup, dontCompleteGoal);
        CustomEventsService.Track_Expedition_Complete(data.ExportExpeditionCompleteAnalyticsJson());
        data.LevelUp();
        DiNodeExternal.Get<PlayerRoot>()?.GetInChildren<Player_PickUpTrigger>()?.GiveUpPlace();
        OnExpeditionComplete?.Invoke();
    }

    /// <summary>What is saved of this place fits one level only. An older game may have played another one by the same
    /// number.</summary>
    void BeginAnewOnAnotherLevel()
    {
        var save = DiNodeExternal.Get<SaveService>()!;
        save.GetSaveData(SaveKey, out SaveData? saved);
        // A visit that was left unfinished may still follow the order of an earlier version.
        data.IsOfPlainOrder = !data.EraseSceneProgress;
        if (saved?.level != LevelName)
            data.IsOfPlainOrder = false;
        if (data.EraseSceneProgress || saved is not null && saved.level != LevelName)
        {
            save.ResetGameSave();
            data.ResetEraseFlag();
        }
        save.SetSaveData(SaveKey, new SaveData { level = LevelName });
    }

    static void NamePlaceOfReports(string source)
    {
        if (DiNodeExternal.TryGet<PlovexMoneyLogging>(out var moneys))
            moneys.SetDefaultSource(source);
        if (DiNodeExternal.TryGet<PlovexResourcesLogging>(out var resources))
            resources.SetDefaultSource(source);
    }

    static void UpdateGround() => World.actualWorld?.Get<NavmeshRuntimeUpdateService>()?.UpdateNavmesh(Async: false);
}
