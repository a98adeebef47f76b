using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Reports;

namespace Dunefall.Game.Expeditions.Data;

/// <summary>A journey: its goal, what can be found and what has been found so far.</summary>
public sealed class ExpeditionLevelData
{
    sealed class SaveData
    {
        public int completeQuests;
        public bool IsGoalComplete;
        public bool IsStarted;
        public bool IsDisableEnter;
        public string DisableEnterText = "";
        public string EnterLocalizationKey = "";
        public string ExpeditionLevelStartTimestamp = "";
        public List<InventoryCollectionExtension.SaveItem> SaveItems = [];
        public List<string> Finds = [];
    }

    const string ComingSoon = "COMING SOON";

    /// <summary>Name by which the story refers to the journey. Empty for an ordinary level.</summary>
    public string Label = "";
    public ExpeditionGoalData GoalData = new();
    public ExpeditionResourcesData ResourcesData = new();

    /// <summary>Names of the treasures found on this journey so far.</summary>
    public List<string> Finds { get; private set; } = [];

    /// <summary>Closes the destination. The map then shows <see cref="DisableEnterText"/>.</summary>
    public bool IsDisableEnter;
    public string DisableEnterText = ComingSoon;
    public string EnterLocalizationKey = "";

    public bool IsStarted { get; private set; }

    /// <summary>When the journey began. Empty before the first visit.</summary>
    public string ExpeditionLevelStartTimestamp { get; private set; } = "";
    public float SecondsPassedFromStart => StringUtilities.SecondsPassedFromTimestamp(ExpeditionLevelStartTimestamp);

    public void StartLevel(string json)
    {
        if (IsStarted)
            return;
        IsStarted = true;
        ExpeditionLevelStartTimestamp = StringUtilities.GetTimestampString();
        CustomEventsService.Track_Expedition_Start(json);
    }

    /// <summary>Forgets everything about the journey except the key of the text that the map shows for a closed
    /// destination.</summary>
    public void Reset()
    {
        Finds.Clear();
        ClearCollectedResources();
        ResetQuestsComplete();
        IsStarted = false;
        ExpeditionLevelStartTimestamp = "";
        IsDisableEnter = false;
        DisableEnterText = ComingSoon;
    }

    public void ClearCollectedResources() => ResourcesData.CollectedResourcesData.ClearSlots();
    public void ResetQuestsComplete()
    {
        GoalData.questsCompleteCount = 0;
        GoalData.IsComplete = false;
    }

    public string Save() => RecordJson.Write(new SaveData
    {
        completeQuests = GoalData.questsCompleteCount, IsGoalComplete = GoalData.IsComplete,
        IsStarted = IsStarted, IsDisableEnter = IsDisableEnter,
        DisableEnterText = DisableEnterText, EnterLocalizationKey = EnterLocalizationKey,
        ExpeditionLevelStartTimestamp = ExpeditionLevelStartTimestamp,
        SaveItems = ResourcesData.CollectedResourcesData.GetSaveArray(), Finds = Finds,
    });

    public void Load(string text)
    {
        if (text == "")
            return;
        var saved = RecordJson.Read<SaveData>(text);
        GoalData.questsCompleteCount = saved.completeQuests;
        GoalData.IsComplete = saved.IsGoalComplete;
        IsStarted = saved.IsStarted;
        IsDisableEnter = saved.IsDisableEnter;
        DisableEnterText = saved.DisableEnterText;
        EnterLocalizationKey = saved.EnterLocalizationKey;
        ExpeditionLevelStartTimestamp = saved.ExpeditionLevelStartTimestamp;
        ClearCollectedResources();
        ResourcesData.CollectedResourcesData.SetSaveArray(saved.SaveItems, RootDatabase.Get<InventoryRoot>()!);
        Finds = saved.Finds;
    }
}
