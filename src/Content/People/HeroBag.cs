using Dunefall.Content.Items;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Sound;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Inventory.Hud;
using Dunefall.Game.Player.Pickups;

namespace Dunefall.Content.People;

/// <summary>Gives the hero his bag and his tools, and lets him pick things up.</summary>
static class HeroBag
{
    public static void AddTo(SceneObject hero, SceneObject hand)
    {
        var bag = new CharacterInventory
        {
            root = Item.Root, capacity = Item.Root.GetLength(), softMoneyItem = Item.Coin, maxItems = 1_000_000_000,
            startItems = [new EquipmentItemSerialized(Tool.Hoover)], externalSave = true, externalKey = "Hero Bag",
        };
        var equipment = new CharacterEquipment();
        hero.Add(bag);
        hero.Add(equipment);
        hero.Add(new CharacterEquipmentView { equipment = equipment, viewSlots = Hands(hand.transform) });
        hero.Add(new CharacterEquipmentSave
        {
            inventory = bag, equipment = equipment, externalSave = true, externalKey = "Hero Equipment"
        });
        hero.Add(new FindNews());

        var sound = new AudioSource();
        hero.Add(new SceneObject("Pickup Sensor", at: new Vector3(0, 0.5f, 0), layer: Layers.Trigger)
        {
            new SphereCollider { radius = 1.5f, isTrigger = true },
            sound,
            new Player_PickUpTrigger
            {
                pickUpTweenTarget = hero.transform, inventory = bag,
                audioSource = sound, pickUpClips = AudioClips.FindAll("pickup_pop"),
            },
            new CharacterEquipPickupInteract
            {
                pickUpTweenTarget = hero.transform, inventory = bag, equipment = equipment
            },
        });
    }

    static List<EquipmentViewSlot> Hands(Transform hand) =>
    [
        new() { slotType = EquipmentItemType.Tool, holder = hand },
        new() { slotType = EquipmentItemType.Tool_Two_Hand, holder = hand },
    ];
}
