using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Quests.Panel;

/// <summary>A tool that the hero must own at a certain level.</summary>
public sealed class QuestEquipRequirement : IRequirement
{
    public sealed class ExportData
    {
        public string equipKey = "";
        public int equipLevel;
    }

    CharacterInventory? inventory;
    EquipmentItemSlot? neededSlot;

    public event Action? OnRequirementPassed;

    /// <summary>Creates an empty requirement, to be filled by <see cref="Load"/>.</summary>
    public QuestEquipRequirement() { }

    public QuestEquipRequirement(CharacterInventory? inventory, EquipmentItem item, int level)
    {
        this.inventory = inventory;
        Item = item;
        NeededLevel = level;
    }

    public EquipmentItem? Item { get; private set; }

    /// <summary>The lowest level that is enough, counted from 1.</summary>
    public int NeededLevel { get; private set; }
    public bool IsComplete { get; private set; }

    public void OnEnable()
    {
        inventory = DiNodeExternal.Get<CharacterInventory>()!;
        Check();
    }

    public void SetPreComplete() { }

    public string Save() => RecordJson.Write(new ExportData { equipKey = Item?.name ?? "", equipLevel = NeededLevel });

    public void Load(string json)
    {
        if (json == "")
            return;
        var saved = RecordJson.Read<ExportData>(json);
        if (RootDatabase.Get<InventoryRoot>()!.GetItem(saved.equipKey) is not EquipmentItem item)
            return;
        Item = item;
        NeededLevel = saved.equipLevel;
    }

    /// <summary>Checks the tool. Until it is good enough, waits for the hero to get it or for its next level.</summary>
    void Check()
    {
        StopWatching();
        if (!inventory!.Collection.GetSlot(Item!, out neededSlot))
            inventory.Collection.OnChanged += Check;
        else if (neededSlot.TierLevel + 1 < NeededLevel)
            neededSlot.OnLevelUp += Check;
        else
        {
            IsComplete = true;
            OnRequirementPassed?.Invoke();
        }
    }

    void Check(int level) => Check();

    void StopWatching()
    {
        neededSlot?.OnLevelUp -= Check;
        inventory!.Collection.OnChanged -= Check;
    }
}
