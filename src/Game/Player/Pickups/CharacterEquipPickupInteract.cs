using Dunefall.Engine.Input;
using Dunefall.Engine.Physics;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Player.View;
using Dunefall.Game.Pulses;

namespace Dunefall.Game.Player.Pickups;

/// <summary>Lets the hero take tools and clothes when he walks up to them. As long as he has been lent something, he
/// takes nothing else into his hands, because that would cost him a part of his time with it.</summary>
public sealed class CharacterEquipPickupInteract : Component
{
    EventBus? bus;
    PulseBehaviour pulse = null!;

    /// <summary>Point to which the things fly when they are taken.</summary>
    public required Transform pickUpTweenTarget;
    public required CharacterEquipment equipment;
    public required CharacterInventory inventory;

    protected override void OnCreate()
    {
        pulse = new PulseBehaviour(PulseType.Default, HapticStrength.Medium, instanceSingle: true);
        bus = GetInParents<EventBus>(includeInactive: true);
    }

    protected override void OnTriggerStay(Collider other)
    {
        if (other.Get<EquipPickup>() is not { LockPickup: false } pickup
            || pickup.wearEquipAtPickup && inventory.HasLentBesides(pickup.equipmentItem))
            return;
        var action = new PickUpTarget.OnPickUpAction();
        action.SetTarget(other.sceneObject);
        bus?.EventInvoke(action);
        TweenTo(pickup);
        pulse.RunPulse();
    }

    public void TweenTo(EquipPickup pickup) => pickup.TweenTo(inventory, equipment, pickUpTweenTarget);
}
