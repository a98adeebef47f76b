using Dunefall.Engine.Physics;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Player.Pickups;

/// <summary>Makes a character collect the items that it walks over, without a sound.</summary>
public sealed class CharacterPickUpTrigger : Component
{
    public required Transform pickUpTweenTarget;
    public required CharacterInventory inventory;

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Get<IPickUpResource>() is not { } pickUp || !pickUp.IsOpenTo(transform.Position))
            return;
        if (inventory.Collection.CanAddElement(pickUp.resourceType))
            pickUp.TweenTo(inventory, pickUpTweenTarget);
        else
            pickUp.IgnorePickUpAnimation_Play();
    }
}
