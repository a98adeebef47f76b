using System.Diagnostics.CodeAnalysis;
using Dunefall.Engine.Running;
using Dunefall.Engine.Storage;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Effects;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Inventory.Equipment;

/// <summary>A tool or garment that a character owns, with the tier that it has reached. The slot applies the item's
/// effects to the character.</summary>
public sealed class EquipmentItemSlot : InventorySlot
{
    sealed class SaveStruct
    {
        public string uniqueKey = "";
        public int amount;
        public int level;
    }

    GameplayAttributes? attributes;
    GameplayEffect[]? collectEffects;
    GameplayEffect[]? wearEffects;

    /// <summary>Raised with the new tier.</summary>
    public event Action<int>? OnLevelUp;

    public EquipmentItemSlot()
    {
    }

    public EquipmentItemSlot(EquipmentItem item) : base(item, 1)
    {
    }

    public EquipmentItem Data => (EquipmentItem)element;

    /// <summary>The tier that the item has reached. The first one is 0.</summary>
    public int TierLevel { get; private set; }

    public bool IsMaxLevel() => TierLevel + 1 >= Data.TiersCount;
    public float GetMagnitude(VariableMagnitude magnitude) => Data.GetMagnitude(TierLevel, magnitude);
    public bool TryFindTemplate<T>([NotNullWhen(true)] out Template? template) where T : class =>
        Data.FindTemplate<T>(TierLevel, out template);

    /// <summary>Returns false if the item already has its highest tier.</summary>
    public bool UpTierLevel()
    {
        if (IsMaxLevel())
        {
            Log.Warning($"{Data.name} can't be improved any more: it has its highest level", Data);
            return false;
        }
        TierLevel++;
        OnLevelUp?.Invoke(TierLevel);
        if (collectEffects is not null)
            Collect();
        if (wearEffects is not null)
            OnWear();
        return true;
    }

    /// <summary>Raises the item tier by tier up to this level. An item with a higher tier keeps it.</summary>
    public void SetLevel(int level)
    {
        while (TierLevel < level && UpTierLevel())
        {
        }
    }

    public override void OnAddSlot(SceneObject? inventoryHost)
    {
        attributes = inventoryHost?.GetInParents<GameplayAttributes>();
        Collect();
    }

    public override void OnRemoveSlot(SceneObject? inventoryHost) => Apply(ref collectEffects, null);

    /// <summary>Applies the effects of wearing the item. An item that isn't in a bag has none.</summary>
    public void OnWear() => Apply(ref wearEffects, Data.GetEquipmentTierData(TierLevel).CreateWearEffects(Calculator));
    public void OnUnwear() => Apply(ref wearEffects, null);

    public override string Save() =>
        RecordJson.Write(new SaveStruct { uniqueKey = element.name, amount = amount, level = TierLevel });

    public override bool Load(string data, InventoryRoot root)
    {
        var save = RecordJson.Read<SaveStruct>(data);
        if (!TryFind(save.uniqueKey, data, root))
            return false;
        if (element is not EquipmentItem)
            throw new FormatException($"{save.uniqueKey} is nothing to wear");
        amount = save.amount;
        SetLevel(save.level);
        return true;
    }

    EquipmentItem.MagnitudeCalculator Calculator => new(TierLevel, Data);

    void Collect() => Apply(ref collectEffects, Data.GetEquipmentTierData(TierLevel).CreateCollectEffects(Calculator));

    /// <summary>Replaces the former effects by new ones. Each attribute of the character is recalculated only
    /// once.</summary>
    void Apply(ref GameplayEffect[]? applied, GameplayEffect[]? next)
    {
        if (attributes is null)
            return;
        attributes.SetLockRecalculate(true);
        attributes.RemoveEffects(applied);
        applied = next;
        if (next is not null)
            attributes.AddEffects(next);
        attributes.SetLockRecalculate(false);
        attributes.RecalculateDirtyVars();
    }
}
