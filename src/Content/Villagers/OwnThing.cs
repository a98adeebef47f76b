using Dunefall.Game.Inventory.Equipment;

namespace Dunefall.Content.Villagers;

/// <summary>A thing that a villager always carries with him. It disappears while he holds a tool.</summary>
sealed class OwnThing : Component
{
    public required CharacterEquipment equipment;
    public required SceneObject view;

    protected override void OnCreate()
    {
        sceneObject.Add(view);
        equipment.OnEquipmentChanged += Look;
    }

    void Look() => view.SetActive(equipment.GetSlot(EquipmentItemType.Tool) is null);
}
