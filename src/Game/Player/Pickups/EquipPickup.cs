using Dunefall.Engine.Physics;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;

namespace Dunefall.Game.Player.Pickups;

/// <summary>A tool or piece of clothing that lies in the world until the hero walks up to it.</summary>
public sealed class EquipPickup : Component
{
    public enum DestroyAction
    {
        Destroy = 0,
        Diactivate = 1,
    }

    public required EquipmentItem equipmentItem;

    /// <summary>Tier of the tool that the hero gets.</summary>
    public int Level;
    public float viewScale = 1;
    public bool wearEquipAtPickup;

    /// <summary>Sound that plays when the thing is taken. It has to be on an object that stays afterwards.</summary>
    public AudioSource? pickupSound;

    /// <summary>Parent of the thing's model.</summary>
    public required Transform holder;
    public SceneObject? viewInstance;

    /// <summary>Set if the scene already contains a model of the thing.</summary>
    public bool dontCreaterView;
    public ItemIdleAnimation idleAnimation = new();
    public PickUpAnimation pickUpAnimation = new();
    public DestroyAction destroyAction;

    /// <summary>The thing can't be taken while this list has entries.</summary>
    public readonly List<object> PickupConstraints = [];

    public bool LockPickup => PickupConstraints.Count > 0;

    protected override void OnCreate()
    {
        if (!dontCreaterView && viewInstance is null && equipmentItem.FindTemplate<EquipView>(Level, out var template))
        {
            viewInstance = template.Spawn(holder);
            viewInstance.transform.LocalScale = new(viewScale);
        }
        idleAnimation.Play(holder);
    }

    /// <summary>Lets the thing fly to its new owner. Without a <paramref name="tweenTarget"/> it stays where it is, but
    /// can't be taken any more.</summary>
    public void TweenTo(CharacterInventory inventory, CharacterEquipment target, Transform? tweenTarget)
    {
        Tweening.KillOf(transform);
        Tweening.KillOf(holder);
        StopAllRoutines();
        if (Get<Collider>() is { } trigger)
            trigger.Enabled = false;
        if (tweenTarget != null)
            pickUpAnimation.Play(transform, tweenTarget!, () => Give(inventory, target));
    }

    public void TweenToPlayer() =>
        DiNodeExternal.Get<PlayerRoot>()?.GetInChildren<CharacterEquipPickupInteract>()?.TweenTo(this);

    void Give(CharacterInventory inventory, CharacterEquipment target)
    {
        bool isOwned = inventory.Collection.GetSlot(equipmentItem, out EquipmentItemSlot? slot);
        slot ??= new EquipmentItemSlot(equipmentItem);
        slot.SetLevel(Level);
        if (!isOwned)
            inventory.AddCustomTypeItem(slot);
        if (wearEquipAtPickup)
            target.WearEquipment(slot);
        pickupSound?.Play();
        if (destroyAction == DestroyAction.Destroy)
            sceneObject.Destroy();
        else
            sceneObject.SetActive(false);
    }
}
