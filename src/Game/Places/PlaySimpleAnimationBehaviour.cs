using Dunefall.Engine.Animation;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Motion.Playing;

namespace Dunefall.Game.Places;

/// <summary>Plays an animation at a spot, and puts tools into the character's hands for it.</summary>
public sealed class PlaySimpleAnimationBehaviour : SmartActionObjectBehaviour
{
    public enum PlayType { Duration, PlayOnce, Loop }

    Animator animator = null!;
    CharacterEquipment? charEquipment;
    EquipmentItemSlot? currentToolSlot;
    Tween? tween;

    public PlayType playType;

    /// <summary>Average seconds that the animation takes with <see cref="PlayType.Duration"/>.</summary>
    public float duration;

    /// <summary>Seconds by which the duration may randomly be longer or shorter.</summary>
    public float durationDeviation;
    public EquipmentItem[] equipments = [];
    public bool resetOnComplete = true;
    public required IPlayableAnimation animation;

    protected override void Enter(SceneObject actor, IDiNode actorContainer)
    {
        animator = actorContainer.Get<Animator>()!;
        charEquipment = actorContainer.Get<CharacterEquipment>();
        currentToolSlot = charEquipment?.GetSlot(EquipmentItemType.Tool);
        if (currentToolSlot is not null)
            charEquipment!.RemoveEquipment(currentToolSlot);
        foreach (var item in equipments)
            charEquipment?.WearEquipment(item, 0);
        animation.Play(animator);
        if (playType == PlayType.Duration)
            tween = Tweening.CallAfter(duration + GameRandom.Range(-durationDeviation, durationDeviation), EndAction,
                isUnscaled: false, target: animator);
        else if (playType == PlayType.PlayOnce)
            animation.OnEndLoop += EndAction;
    }

    protected override void Exit(bool interrupt)
    {
        animation.OnEndLoop -= EndAction;
        if (resetOnComplete)
            animation.Stop();
        foreach (var item in equipments)
            charEquipment?.RemoveEquipment(item);
        tween?.Kill();
        tween = null;
        if (currentToolSlot is not null)
            charEquipment!.WearEquipment(currentToolSlot);
        currentToolSlot = null;
    }
}
