using Dunefall.Engine.Animation;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Figures;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Motion.Movement;

namespace Dunefall.Game.Player.View;

/// <summary>Makes the hero put his tool away, turn to the camera, show his joy about what he has got, and take the tool
/// again.</summary>
public sealed class PlayPlayerPickupAnimation
{
    public enum PlayType
    {
        CrossFade = 0,
        Trigger = 1,
    }

    const float SecondsToPutAway = 0.25f;
    const float SecondsToFade = 0.15f;

    static readonly GameplayTag[] tags =
        [GameplayTag.CharacterInAction, GameplayTag.DiggingSand_LockDigging, GameplayTag.Character_PickUpAction];

    public PlayType playType;

    /// <summary>Animation state that is played with <see cref="PlayType.CrossFade"/>.</summary>
    public string animKey = "";

    /// <summary>Animator trigger that is used with <see cref="PlayType.Trigger"/>. Its animation state has to report
    /// its end under the same name.</summary>
    public string triggerName = "";

    MovementEngine engine = null!;
    Animator animator = null!;
    UserInput input = null!;
    CharacterEquipment equipment = null!;
    CharacterInventory inventory = null!;
    GameplayAttributes attributes = null!;
    bool isAnimationEnd;

    public bool IsRunning { get; private set; }

    internal void Init(IDiNode node)
    {
        engine = node.Get<MovementEngine>()!;
        animator = node.Get<Animator>()!;
        input = User.GetInput();
        equipment = node.Get<CharacterEquipment>()!;
        inventory = node.Get<CharacterInventory>()!;
        attributes = node.Get<GameplayAttributes>()!;
    }

    /// <summary>Plays the animation. Afterwards the hero takes <paramref name="item"/> into his hand, or what he held
    /// before if it is null. A vacuum that he only held to dig some sand doesn't count.</summary>
    internal IEnumerator<Wait> Run(EquipmentItem? item, Action? onComplete)
    {
        Reset();
        IsRunning = true;
        input.inputEnabled = false;
        engine.Stop();
        foreach (var tag in tags)
            attributes.AddTag(tag);
        if (equipment.GetSlot(EquipmentItemType.Tool) is { } worn)
        {
            item ??= equipment.LastingSlots.Find(static slot => slot.Data.type == EquipmentItemType.Tool)?.Data;
            equipment.RemoveEquipment(worn);
            yield return Wait.Seconds(SecondsToPutAway);
        }
        engine.lookAtTarget = CameraHandler.GetInstance().mainCamera.transform;
        if (playType == PlayType.CrossFade)
        {
            animator.CrossFade(animKey, SecondsToFade);
            yield return Wait.Seconds(SecondsToFade);
            while (animator.IsAnimationPlaying(animKey))
                yield return Wait.Frame;
        }
        else
        {
            isAnimationEnd = false;
            animator.SetTrigger(triggerName);
            while (!isAnimationEnd)
                yield return Wait.Frame;
        }
        if (item is not null && inventory.Collection.GetSlot(item, out EquipmentItemSlot? owned))
            equipment.WearEquipment(owned);
        Reset();
        onComplete?.Invoke();
    }

    /// <summary>Gives control of the hero back to the player.</summary>
    internal void Reset()
    {
        if (!IsRunning)
            return;
        IsRunning = false;
        engine.lookAtTarget = null;
        foreach (var tag in tags)
            attributes.RemoveTag(tag);
        input.inputEnabled = true;
    }

    internal void NoteEnd(string state) => isAnimationEnd |= state == triggerName;
}
