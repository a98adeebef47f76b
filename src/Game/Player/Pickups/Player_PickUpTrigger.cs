using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.View;
using Dunefall.Game.Pulses;

namespace Dunefall.Game.Player.Pickups;

/// The hero collects whatever he walks over, as long as his bag takes it.
public sealed class Player_PickUpTrigger : Component
{
    const float LowestPitch = 0.9f, HighestPitch = 1.1f;

    EventBus? bus;
    PulseBehaviour pulse = null!;

    /// Where pickups fly to.
    public required Transform pickUpTweenTarget;
    public required CharacterInventory inventory;
    public AudioClip[] pickUpClips = [];
    public AudioSource? audioSource;

    protected override void OnCreate()
    {
        bus = GetInParents<EventBus>(includeInactive: true);
        pulse = new PulseBehaviour(PulseType.PickupResources, manualTimer: true);
        Application.Quitting += TakeLoot;
    }

    protected override void OnDestroy() => Application.Quitting -= TakeLoot;

    protected override void Update() => pulse.UpdateTimer();

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Get<IPickUpResource>() is not { } pickUp)
            return;
        if (!inventory.Collection.CanAddElement(pickUp.resourceType))
        {
            pickUp.IgnorePickUpAnimation_Play();
            return;
        }
        var action = new PickUpTarget.OnPickUpAction();
        action.SetTarget(other.sceneObject);
        bus?.EventInvoke(action);
        pickUp.TweenTo(inventory, pickUpTweenTarget);
        PlaySound();
        pulse.RunPulse();
    }

    /// Loot isn't saved where it lies: it would be lost with the end of the game.
    void TakeLoot()
    {
        bool hasTaken = false;
        foreach (var pickUp in SceneManager.FindAll<PickUpResource>())
        {
            if (!pickUp.IsLoot || !inventory.Collection.CanAddElement(pickUp.resourceType))
                continue;
            pickUp.HandOver(inventory);
            hasTaken = true;
        }
        // The user's data may have been saved before.
        if (hasTaken)
            User.GetData().SaveData();
    }

    void PlaySound()
    {
        if (pickUpClips.Length == 0 || audioSource == null)
        {
            Log.Warning("PickUpSound: No audio clips or audio source assigned.", this);
            return;
        }
        audioSource.clip = pickUpClips.PickOther();
        audioSource.pitch = GameRandom.Range(LowestPitch, HighestPitch);
        audioSource.Play();
    }
}
