using System;
using System.Diagnostics.CodeAnalysis;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Storage;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Effects;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Inventory.Equipment;

/// <summary>A tool or garment that somebody owns, and the tier it has reached. It gives its owner the item's
/// effects.</summary>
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

    /// <summary>With the new tier.</summary>
    public event Action<int>? OnLevelUp;

    public EquipmentItemSlot()
    {
    }

    public EquipmentItemSlot(EquipmentItem item) : base(item, 1)
    {
    }

    public EquipmentItem Data => (EquipmentItem)element;

    /// <summary>From 0.</summary>
    public int TierLevel { get; private set; }

    public bool IsMaxLevel() => TierLevel + 1 >= Data.TiersCount;
    public float GetMagnitude(VariableMagnitude magnitude) => Data.GetMagnitude(TierLevel, magnitude);
    public bool TryFindTemplate<T>([NotNullWhen(true)] out Template? template) where T : class =>
        Data.FindTemplate<T>(TierLevel, out template);

    /// <summary>False when there is no higher tier.</summary>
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

    /// <summary>Step by step as far as it goes, and never down.</summary>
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

    /// <summary>Only what lies in a bag has effects when it is worn.</summary>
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

    /// <summary>The new effects take the place of the old ones, and each number of the character changes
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
