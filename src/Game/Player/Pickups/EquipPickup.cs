using System.Collections.Generic;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;

namespace Dunefall.Game.Player.Pickups;

/// <summary>A tool or garment that lies in the world until the hero walks up to it.</summary>
public sealed class EquipPickup : Component
{
    public enum DestroyAction
    {
        Destroy = 0,
        Diactivate = 1,
    }

    public required EquipmentItem equipmentItem;

    /// <summary>The tier that it gives.</summary>
    public int Level;
    public float viewScale = 1;
    public bool wearEquipAtPickup;

    /// <summary>On an object that stays.</summary>
    public AudioSource? pickupSound;

    /// <summary>Holds what is seen of it.</summary>
    public required Transform holder;
    public SceneObject? viewInstance;

    /// <summary>The scene shows the thing itself.</summary>
    public bool dontCreaterView;
    public ItemIdleAnimation idleAnimation = new();
    public PickUpAnimation pickUpAnimation = new();
    public DestroyAction destroyAction;

    /// <summary>While anybody is in it, the thing can't be taken.</summary>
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

    /// <summary>Flies to its new owner. Without a goal it only can't be taken any more.</summary>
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
