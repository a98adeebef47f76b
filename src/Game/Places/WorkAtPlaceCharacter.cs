using Dunefall.Engine.Animation;
using Dunefall.Engine.Physics;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Motion.Playing;

namespace Dunefall.Game.Places;

/// <summary>Lets a character work at a building. He holds tools while the building is busy, and waits beside it
/// otherwise.</summary>
public sealed class WorkAtPlaceCharacter : SmartActionObjectBehaviour
{
    Animator animator = null!;
    CharacterEquipment? equipment;
    CharacterInventory? inventory;
    EquipmentItemSlot? currentToolSlot;
    Rigidbody? characterRigidbody;
    bool wasKinematic;
    bool isWorking;

    public required IActorWorkPlace WorkPlace;
    public List<EquipmentItem> equips = [];

    /// <summary>Ends the work when there is nothing left to do. Until there is something to do again, nobody can
    /// start.</summary>
    public bool exitWhenWorkComplete;

    /// <summary>Seconds in which one animation turns into the other.</summary>
    public float transitionTime = 0.25f;
    public string animationKey = "";
    public AnimationEventBar animationEvents = new();

    public event Action<SceneObject>? enterEvent;
    public event Action? exitEvent;

    public override bool IsAvailable() => !exitWhenWorkComplete || !WorkPlace.IsComplete;

    protected override void Enter(SceneObject actor, IDiNode actorContainer)
    {
        animator = actorContainer.Get<Animator>()!;
        equipment = actorContainer.Get<CharacterEquipment>();
        inventory = actorContainer.Get<CharacterInventory>();
        characterRigidbody = actor.Get<Rigidbody>();
        if (characterRigidbody is not null)
        {
            wasKinematic = characterRigidbody.isKinematic;
            characterRigidbody.isKinematic = true;
        }
        WorkPlace.SetActive(actor);
        TickService.instance.onUpdate += Look;
        animationEvents.ListenEventsFromAnimatorState(animator, animationKey, 0);
        enterEvent?.Invoke(actor);
    }

    protected override void Exit(bool interrupt)
    {
        if (characterRigidbody is not null)
            characterRigidbody.isKinematic = wasKinematic;
        WorkPlace.SetActive(null);
        TickService.instance.onUpdate -= Look;
        Rest();
        animationEvents.StopListen();
        exitEvent?.Invoke();
    }

    void Look()
    {
        if (WorkPlace.InProgress && !isWorking)
            Work();
        else if (!WorkPlace.InProgress && isWorking)
            Rest();
        if (exitWhenWorkComplete && WorkPlace.IsComplete)
            EndAction();
    }

    void Work()
    {
        isWorking = true;
        currentToolSlot = equipment?.GetSlot(EquipmentItemType.Tool);
        if (currentToolSlot is not null)
            equipment!.RemoveEquipment(currentToolSlot);
        foreach (var item in equips)
            equipment?.WearEquipment(item, 0);
        animator.CrossFade(animationKey, transitionTime);
    }

    void Rest()
    {
        isWorking = false;
        foreach (var item in equips)
            equipment?.RemoveEquipment(item);
        if (currentToolSlot is not null && inventory?.Collection.HasSlot(currentToolSlot.Data) == true)
            equipment!.WearEquipment(currentToolSlot);
        currentToolSlot = null;
        animator.CrossFade("Movement", transitionTime);
    }
}
