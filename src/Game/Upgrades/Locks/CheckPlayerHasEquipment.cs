using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;

namespace Dunefall.Game.Upgrades.Locks;

/// <summary>A lock that opens when the hero owns a tool of this level or a higher one. Levels are counted from
/// 1.</summary>
public sealed class CheckPlayerHasEquipment(EquipmentItem element, int level) : Lock
{
    CharacterInventory? inventory;

    public override string nameCondition => element.name;
    public override string localizationKey => "lvl";
    public override float floatValue => level;
    public override string stringValue => "lvl ";
    public override Sprite? icon => element.DefaultIcon;
    public override object? linkObject { get; set; } = element;

    public override void Init() => inventory = DiNodeExternal.Get<CharacterInventory>();

    protected override ConditionJson Written =>
        new() { conditionType = nameof(CheckPlayerHasEquipment), type = element.name, value = level };

    protected override bool IsMet() =>
        inventory?.Collection.GetSlot(element, out EquipmentItemSlot? slot) == true && slot!.TierLevel >= level - 1;
}
