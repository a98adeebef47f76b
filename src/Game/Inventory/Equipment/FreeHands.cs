using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;

namespace Dunefall.Game.Inventory.Equipment;

/// <summary>Empties a character's hands while he needs them for something else, and then gives the former tool
/// back.</summary>
public sealed class FreeHands(IDiNode character)
{
    static readonly EquipmentItem nothing = new()
    {
        name = "Nothing", type = EquipmentItemType.Tool,
        tiers = [new()
        {
            attachedTemplates =
                { { "view", new Template("Nothing", static () => new SceneObject { new EquipView() }) } }
        }],
    };

    readonly CharacterEquipment.ItemSwapInstruction swap =
        new() { characterEquipment = character.Get<CharacterEquipment>() };
    readonly CharacterInventory? inventory = character.Get<CharacterInventory>();

    public void Begin() => swap.Activate(new EquipmentItemSlot(nothing), force: true);

    public void End()
    {
        if (inventory is not null)
            swap.DoInventoryValidation(inventory);
        swap.Deactivate();
    }
}
