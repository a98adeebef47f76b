using Dunefall.Engine.Running;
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

/// <summary>Runs a journey: creates the level, counts what is done and found there, and ends the journey.</summary>
[ExecutionOrder(Turn.Journey)]
public sealed class ExpeditionSceneService : Component
{
    sealed class SaveData
    {
        public string level = "";
    }

    const string SaveKey = "journey_level";
    const float SecondsBeforePopup = 1.5f;

    /// <summary>A way to create the place of a journey.</summary>
    public abstract class LocationType
    {
        public abstract void Init(int level);
        public virtual void Disable() { }
    }

    /// <summary>Assembles the place from cells.</summary>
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

    /// <summary>Creates the place from a single template.</summary>
    public sealed class TemplateLocation(Component parent, Template template) : LocationType
    {
        public override void Init(int level)
        {
            template.Spawn(parent.transform);
            UpdateGround();
        }
    }

    public required ExpeditionData data;

    /// <summary>Creates the place of an ordinary level.</summary>
    public required LocationType defaultGeneration;

    /// <summary>Creates the place of a journey that belongs to the story.</summary>
    public required GeneratedLocation eventGeneration;
    public required QuestParent questParent;

    public event Action? OnExpeditionComplete;

    public ExpeditionData Data => data;
    public ExpeditionLevelData CurrentExpeditionData => data.CurrentExpeditionLevelData;
    public int Level => data.Level;
    public int LoopedLevel => data.GetLoopedLevel(Level);

    string LevelName => data.EventName == "" ? NameOf(LoopedLevel) : data.EventName;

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

    /// <summary>Updates the ground once more, because parts of the level only exist now.</summary>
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

    /// <summary>Asks the player whether he wants to go home, when the question's turn comes. Asks nothing if he has
    /// opened the card himself by then.</summary>
    public void ShowPopup()
    {
        if (UIManager.GetModule<UIExpedition>() is not { } journeys)
            return;
        bool IsOpen() => journeys.Popup.mainPanel.sceneObject.ActiveSelf;
        Spotlight.Await(new Act(Rank.WayHome)
        {
            delay = SecondsBeforePopup, begin = () => journeys.ShowPopup(SceneManager.Active.Name, data),
            isOn = IsOpen, isKnown = IsOpen,
        });
    }

    /// <summary>Takes the hero home. A journey in search of something stays open until that is found.</summary>
    public void Leave()
    {
        var visit = CurrentExpeditionData;
        if (data.IsSearch)
            Log.Message("dont skip. The hero goes home early, so the journey stays open until its treasure is found.");
        else
            CompleteExpedition(showPopup: false, dontCompleteGoal: false);
        visit.ClearCollectedResources();
        WayHome.Leave();
    }

    /// <summary>Ends the journey. The next one leads to the next level.</summary>
    public void CompleteExpedition(bool showPopup, bool dontCompleteGoal)
    {
        CompleteMainGoal(showPopup, dontCompleteGoal);
        CustomEventsService.Track_Expedition_Complete(data.ExportExpeditionCompleteAnalyticsJson());
        data.LevelUp();
        DiNodeExternal.Get<PlayerRoot>()?.GetInChildren<Player_PickUpTrigger>()?.GiveUpPlace();
        OnExpeditionComplete?.Invoke();
    }

    /// <summary>Deletes the saved state of the place if it belongs to another level. An older version may have used
    /// another design under the same number.</summary>
    void BeginAnewOnAnotherLevel()
    {
        var save = DiNodeExternal.Get<SaveService>()!;
        save.GetSaveData(SaveKey, out SaveData? saved);
        if (!data.EraseSceneProgress && data.EventName == "")
            for (int design = 0; design < data.maxLevels; design++)
                if (saved?.level == NameOf(design))
                    data.BegunDesign = design;
        if (data.EraseSceneProgress || saved is not null && saved.level != LevelName)
        {
            save.ResetGameSave();
            data.ResetEraseFlag();
        }
        save.SetSaveData(SaveKey, new SaveData { level = LevelName });
    }

    static string NameOf(int design) => $"level {design + 1}";

    static void NamePlaceOfReports(string source)
    {
        if (DiNodeExternal.TryGet<PlovexMoneyLogging>(out var moneys))
            moneys.SetDefaultSource(source);
        if (DiNodeExternal.TryGet<PlovexResourcesLogging>(out var resources))
            resources.SetDefaultSource(source);
    }

    static void UpdateGround() => World.actualWorld?.Get<NavmeshRuntimeUpdateService>()?.UpdateNavmesh(Async: false);
}
