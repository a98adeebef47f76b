using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Equipment;

namespace Dunefall.Game.Player.View;

/// <summary>Plays the hero's joy when he picks up something special.</summary>
public sealed class CharacterPickupAnimation : Component
{
    IDiNode Node => field ??= GetInParents<IDiNode>()!;
    EventBus Bus => field ??= Node.Get<EventBus>()!;
    PlayerAnimationEvents Events => field ??= Node.Get<PlayerAnimationEvents>()!;

    public PlayPlayerPickupAnimation playPlayerPickupAnimation = new();

    protected override void OnCreate() => playPlayerPickupAnimation.Init(Node);

    protected override void OnEnable()
    {
        Bus.EventSubscribe<PickUpTarget.OnPickUpAction>(Play);
        Events.onAnimEnd += playPlayerPickupAnimation.NoteEnd;
    }

    /// <summary>Gives control of the hero back to the player, because the running animation ends with this
    /// object.</summary>
    protected override void OnDisable()
    {
        Bus.EventUnsubscribe<PickUpTarget.OnPickUpAction>(Play);
        Events.onAnimEnd -= playPlayerPickupAnimation.NoteEnd;
        StopAllRoutines();
        playPlayerPickupAnimation.Reset();
    }

    public void Play(PickUpTarget.OnPickUpAction action)
    {
        if (action.IsValid())
            PlayAnimation(null, null);
    }

    /// <summary>Plays the animation, unless it is already running. Afterwards the hero takes <paramref name="item"/>
    /// into his hand, if he owns it.</summary>
    public void PlayAnimation(EquipmentItem? item, Action? onComplete)
    {
        if (playPlayerPickupAnimation.IsRunning)
            return;
        StopAllRoutines();
        StartRoutine(playPlayerPickupAnimation.Run(item, onComplete));
    }
}
