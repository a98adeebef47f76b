using Dunefall.Game.Core.Levels;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Upgrades.Buildings;

namespace Dunefall.Game.Upgrades.Benches;

/// <summary>Connects the hero to every workbench of the scene, so that they can give him his tools.</summary>
public sealed class PlayerUpgradeBenchInit : Component
{
    public required CharacterEquipment equipment;
    public required CharacterInventory inventory;

    protected override void OnStart()
    {
        foreach (var one in World.actualWorld?.AllBehaviours ?? [])
            if (one is UpgradeBenchEquipment bench)
                bench.SetEquipmentAndInventory(equipment, inventory);
    }
}
