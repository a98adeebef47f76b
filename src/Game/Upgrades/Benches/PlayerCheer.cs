using Dunefall.Engine.Animation;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Motion.Movement;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Upgrades.Benches;

/// <summary>Lets the hero turn to the camera and throw up his arms. He stops as soon as he walks. His tool is hidden
/// meanwhile, unless it is what he cheers about.</summary>
public sealed class PlayerCheer : Component
{
    const float SecondsToBlendIn = 0.1f;
    const float CheerSeconds = 2.4f;

    /// <summary>Length of the move input above which the hero counts as walking.</summary>
    const float WalkingThreshold = 0.1f;

    bool isOn;
    float left;

    /// <summary>Active while the hero cheers in a close-up. It brings the camera closer.</summary>
    public required SceneObject whileCheering;

    IDiNode Node => field ??= GetInParents<IDiNode>()!;
    Animator Animator => field ??= Node.Get<Animator>()!;
    MovementEngine Engine => field ??= Node.Get<MovementEngine>()!;
    SceneObject Hand =>
        field ??= Node.Get<CharacterEquipmentView>()!.FindSlot(EquipmentItemType.Tool)!.holder.sceneObject;
    GameplayAttributes Attributes => field ??= Node.Get<GameplayAttributes>()!;

    protected override void Update()
    {
        if (!isOn)
            return;
        left -= GameTime.deltaTime;
        if (left <= 0 || IsBusy)
            End();
    }

    protected override void OnDisable() => End();

    public void Cheer(bool isCloseUp = true, bool showsTool = false)
    {
        if (IsBusy)
            return;
        isOn = true;
        left = CheerSeconds;
        Animator.CrossFade("Cheer", SecondsToBlendIn);
        Engine.lookAtTarget = CameraHandler.GetInstance().mainCamera.transform;
        whileCheering.SetActive(isCloseUp);
        Hand.SetActive(showsTool);
        Node.Get<CharacterMovements>()?.SaveHappy();
    }

    bool IsBusy =>
        Engine.MoveDirection.Length() > WalkingThreshold || Attributes.HasTag(GameplayTag.CharacterInAction);

    void End()
    {
        if (!isOn)
            return;
        isOn = false;
        Engine.lookAtTarget = null;
        whileCheering.SetActive(false);
        Hand.SetActive(true);
    }
}
