using System;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Equipment;

namespace Dunefall.Game.Player.View;

/// <summary>Lets the hero be happy about special things.</summary>
public sealed class CharacterPickupAnimation : Component
{
    EventBus bus = null!;
    PlayerAnimationEvents events = null!;

    public PlayPlayerPickupAnimation playPlayerPickupAnimation = new();

    protected override void OnCreate()
    {
        var node = GetInParents<IDiNode>()!;
        bus = node.Get<EventBus>()!;
        events = node.Get<PlayerAnimationEvents>()!;
        playPlayerPickupAnimation.Init(node);
    }

    protected override void OnEnable()
    {
        bus.EventSubscribe<PickUpTarget.OnPickUpAction>(Play);
        events.onAnimEnd += playPlayerPickupAnimation.NoteEnd;
    }

    /// <summary>The routine ends with the object, so the hero must not stay as it left him.</summary>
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

    /// <summary>Ignored while it runs.</summary>
    public void PlayAnimation(EquipmentItem? item, Action? onComplete)
    {
        if (playPlayerPickupAnimation.IsRunning)
            return;
        StopAllRoutines();
        StartRoutine(playPlayerPickupAnimation.Run(item, onComplete));
    }
}
