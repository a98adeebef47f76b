using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Quests.Panel;

/// <summary>The resources that a step needs, and which of them are missing.</summary>
public sealed class QuestResourcesRequirment : IRequirement
{
    public sealed class SaveData
    {
        public List<InventoryCollectionExtension.SaveItem> requiredResources = [];
        public List<InventoryCollectionExtension.SaveItem> remainedResources = [];
        public bool IsComplete;
    }

    public event Action? onRemainedChanged;
    public event Action? onPreComplete;

    public InventoryCollection requiredResources { get; private set; } = [];
    public InventoryCollection remainedResources { get; private set; } = [];
    public bool isComplete { get; private set; }

    public bool IsEmpty() => requiredResources.GetSlotsCount() == 0;
    public bool IsFilled() => remainedResources.GetTotalCount() == 0;
    public float GetNormalizedProgress() =>
        1 - (float)remainedResources.GetTotalCount() / requiredResources.GetTotalCount();

    public void UpdateRequirments(InventoryCollection required, InventoryCollection remained)
    {
        requiredResources = required;
        remainedResources = remained;
        onRemainedChanged?.Invoke();
    }

    public void OnEnable() { }

    public void SetPreComplete()
    {
        onPreComplete?.Invoke();
        isComplete = true;
    }

    /// <summary>Reopens the requirement after one piece is paid for and the step needs another.</summary>
    public void SetNeededAgain() => isComplete = false;

    public string Save() => RecordJson.Write(new SaveData
    {
        requiredResources = requiredResources.GetSaveArray(),
        remainedResources = remainedResources.GetSaveArray(), IsComplete = isComplete,
    });

    public void Load(string json)
    {
        var saved = RecordJson.Read<SaveData>(json);
        isComplete = saved.IsComplete;
        if (isComplete)
            return;
        var root = RootDatabase.Get<InventoryRoot>()!;
        requiredResources = [];
        remainedResources = [];
        remainedResources.SetSaveArray(saved.remainedResources, root);
        requiredResources.SetSaveArray(saved.requiredResources, root);
    }
}
