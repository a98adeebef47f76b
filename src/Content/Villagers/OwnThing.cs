using Dunefall.Engine.Scenes;
using Dunefall.Game.Inventory.Equipment;

namespace Dunefall.Content.Villagers;

/// <summary>What somebody carries about with him, put away while his hands are needed for something else.</summary>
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
