using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Upgrades.Locks;

/// <summary>A lock that opens while the hero carries a number of items of one kind. They aren't taken from
/// him.</summary>
public sealed class CheckPlayerHasCommonItem(CommonItem element, int count) : Lock
{
    CharacterInventory? inventory;

    public override string nameCondition => "Item";
    public override float floatValue => count;
    public override Sprite? icon => element.icon;

    public override void Init() => inventory = DiNodeExternal.Get<CharacterInventory>();

    protected override ConditionJson Written =>
        new() { conditionType = nameof(CheckPlayerHasCommonItem), type = element.name, value = count };

    protected override bool IsMet() => inventory?.Collection.Has(element, count) == true;
}
