using Dunefall.Engine.Animation;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Places;

namespace Dunefall.Content.Villagers;

/// <summary>A thing that a villager always carries with him. It disappears while he needs his hands for something
/// else.</summary>
sealed class OwnThing : Component
{
    IDiNode Owner => field ??= GetInParents<IDiNode>()!;
    CharacterEquipment Equipment => field ??= Owner.Get<CharacterEquipment>()!;
    CharacterSmartActionSystem Spots => field ??= Owner.Get<CharacterSmartActionSystem>()!;
    Animator Body => field ??= Owner.Get<Animator>()!;

    public required SceneObject view;

    /// <summary>Whether the villager keeps the thing while he cheers or dances. Others put theirs away, or they would
    /// hit their neighbours with it.</summary>
    public required bool isForJoy;

    /// <summary>True while the villager works, eats or chats at a spot. His hands rest only where he sits.</summary>
    bool IsBusy => Spots.ClaimedObject is { IsRunning: true, tag: not SmartObjectTag.Idle };

    bool NeedsFreeArms => !isForJoy && Body.Current().Name is "Cheer" or "Dance";

    protected override void OnCreate() => sceneObject.Add(view);

    protected override void Update() =>
        view.SetActive(!IsBusy && !NeedsFreeArms && Equipment.GetSlot(EquipmentItemType.Tool) is null);
}
