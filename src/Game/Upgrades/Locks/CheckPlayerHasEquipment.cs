using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;

namespace Dunefall.Game.Upgrades.Locks;

/// The hero must own a tool of that tier, the first being 1. A level of 1 is shown as "lvl 0": ask for 2 or more.
public sealed class CheckPlayerHasEquipment(EquipmentItem element, int level) : Lock
{
    CharacterInventory? inventory;

    public override string nameCondition => element.name;
    public override string localizationKey => "lvl";
    public override float floatValue => level - 1;
    public override string stringValue => "lvl ";
    public override Sprite? icon => element.DefaultIcon;
    public override object? linkObject { get; set; } = element;

    public override void Init() => inventory = DiNodeExternal.Get<CharacterInventory>();

    protected override ConditionJson Written => new() { conditionType = nameof(CheckPlayerHasEquipment), type = element.name, value = level };

    protected override bool IsMet() => inventory?.Collection.GetSlot(element, out EquipmentItemSlot? slot) == true && slot!.TierLevel >= level - 1;
}
