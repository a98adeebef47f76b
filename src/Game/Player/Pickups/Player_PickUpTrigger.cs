using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.Sand;
using Dunefall.Game.Player.View;
using Dunefall.Game.Pulses;

namespace Dunefall.Game.Player.Pickups;

/// <summary>Lets the hero collect the items that he walks over, as long as his bag takes them. Loot isn't saved where
/// it lies: if he leaves without it, he finds it in his bag when he comes back, or in the next place if he has given
/// this one up.</summary>
public sealed class Player_PickUpTrigger : Component, ISaveable
{
    public sealed class SaveData
    {
        public List<InventoryCollectionExtension.SaveItem> loot = [];
    }

    const string LeftBehind = "loot_left_behind";
    const float LowestPitch = 0.9f;
    const float HighestPitch = 1.1f;

    /// <summary>Seconds between two looks at what lies in reach. For each piece behind a wall, a way is
    /// searched.</summary>
    const float SecondsBetweenLooks = 0.1f;

    EventBus? bus;
    PulseBehaviour pulse = null!;
    Player_DiggingSand? digging;
    bool isPlaceGivenUp;
    double looked;

    /// <summary>Point to which pickups fly.</summary>
    public required Transform pickUpTweenTarget;
    public required CharacterInventory inventory;
    public AudioClip[] pickUpClips = [];
    public AudioSource? audioSource;

    protected override void OnCreate()
    {
        this.SetKey(SaveService.LootKey);
        bus = GetInParents<EventBus>(includeInactive: true);
        digging = GetInParents<IDiNode>()?.Get<Player_DiggingSand>();
        pulse = new PulseBehaviour(PulseType.PickupResources, manualTimer: true);
    }

    protected override void OnStart()
    {
        if (this.LoadData(out SaveData? here))
            inventory.Collection.SetSaveArray(here.loot, inventory.root);
        if (SaveService.GetExternalSaveData(LeftBehind, out SaveData? elsewhere))
            inventory.Collection.SetSaveArray(elsewhere.loot, inventory.root);
    }

    protected override void Update() => pulse.UpdateTimer();

    /// <summary>Notes that the hero has given up this place and won't come back to it as it is now. He finds the loot
    /// that he left here in his bag at the next place.</summary>
    public void GiveUpPlace() => isPlaceGivenUp = true;

    public object Save()
    {
        SaveData here = new() { loot = FindLoot().GetSaveArray() };
        SaveData nothing = new();
        // The loot of the last place waits in the save until the trigger has started. It must not be overwritten.
        if (IsStarted)
            SaveService.SetExternalSaveData(LeftBehind, isPlaceGivenUp ? here : nothing);
        return isPlaceGivenUp ? nothing : here;
    }

    /// <summary>Returns all that the hero has won here and not yet picked up.</summary>
    public static InventoryCollection FindLoot()
    {
        var loot = new InventoryCollection();
        foreach (var pickUp in PickUpResource.All)
            if (pickUp.IsLoot)
                loot.Add(pickUp.resourceType, pickUp.resourceAmount);
        return loot;
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Get<IPickUpResource>() is not { } pickUp || !pickUp.IsOpenTo(transform.Position))
            return;
        if (HasRoom(pickUp.resourceType))
            Take(pickUp, other);
        else
            pickUp.IgnorePickUpAnimation_Play();
    }

    /// <summary>Picks up an item that was buried or behind a wall before, or that didn't fit into the bag.</summary>
    protected override void OnTriggerStay(Collider other)
    {
        if (GameTime.time > looked && GameTime.time < looked + SecondsBetweenLooks)
            return;
        looked = GameTime.time;
        if (other.Get<IPickUpResource>() is { } pickUp && HasRoom(pickUp.resourceType)
            && pickUp.IsOpenTo(transform.Position))
            Take(pickUp, other);
    }

    void Take(IPickUpResource pickUp, Collider other)
    {
        var action = new PickUpTarget.OnPickUpAction();
        action.SetTarget(other.sceneObject);
        bus?.EventInvoke(action);
        if (IsSand(pickUp.resourceType))
        {
            digging!.Expect(pickUp.resourceAmount);
            pickUp.TweenTo(digging, pickUpTweenTarget);
        }
        else
            pickUp.TweenTo(inventory, pickUpTweenTarget);
        PlaySound();
        pulse.RunPulse();
    }

    /// <summary>Sand from the ground fills the same bag as the sand that the vacuum digs.</summary>
    bool HasRoom(CommonItem item) =>
        inventory.Collection.CanAddElement(item) && (!IsSand(item) || digging!.HasFreeSpace());

    bool IsSand(CommonItem item) =>
        digging is { useResourceCapacity: true, VgSlot: not null } && digging.collectedResource == item;

    void PlaySound()
    {
        if (pickUpClips.Length == 0 || audioSource == null)
        {
            Log.Warning("PickUpSound: No audio clips or audio source assigned. Picking things up stays silent.", this);
            return;
        }
        audioSource.clip = pickUpClips.PickOther();
        audioSource.pitch = GameRandom.Range(LowestPitch, HighestPitch);
        audioSource.Play();
    }
}
