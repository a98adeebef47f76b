using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Equipment;

namespace Dunefall.Game.Player.View;

/// <summary>Plays the hero's joy when he picks up something special.</summary>
public sealed class CharacterPickupAnimation : Component
{
    IDiNode node => field ??= GetInParents<IDiNode>()!;
    EventBus bus => field ??= node.Get<EventBus>()!;
    PlayerAnimationEvents events => field ??= node.Get<PlayerAnimationEvents>()!;

    public PlayPlayerPickupAnimation playPlayerPickupAnimation = new();

    protected override void OnCreate() => playPlayerPickupAnimation.Init(node);

    protected override void OnEnable()
    {
        bus.EventSubscribe<PickUpTarget.OnPickUpAction>(Play);
        events.onAnimEnd += playPlayerPickupAnimation.NoteEnd;
    }

    /// <summary>Gives control of the hero back to the player, because the running animation ends with this
    /// object.</summary>
    protected override void OnDisable()
    {
        bus.EventUnsubscribe<PickUpTarget.OnPickUpAction>(Play);
        events.onAnimEnd -= playPlayerPickupAnimation.NoteEnd;
        StopAllRoutines();
        playPlayerPickupAnimation.Reset();
    }

    public void Play(PickUpTarget.OnPickUpAction action)
    {
        if (action.IsValid())
            PlayAnimation(null, null);
    }

    /// <summary>Plays the animation, unless it is already running. Afterwards the hero takes `item` into his hand, if
    /// he owns it.</summary>
    public void PlayAnimation(EquipmentItem? item, Action? onComplete)
    {
        if (playPlayerPickupAnimation.IsRunning)
            return;
        StopAllRoutines();
        StartRoutine(playPlayerPickupAnimation.Run(item, onComplete));
    }
}
