using Dunefall.Engine.Animation;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Motion.Movement;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Upgrades.Benches;

/// <summary>Lets the hero turn to the camera and throw up his arms. He stops as soon as he walks.</summary>
public sealed class PlayerCheer : Component
{
    const float SecondsToBlendIn = 0.1f;
    const float CheerSeconds = 2.4f;

    /// <summary>Length of the move input above which the hero counts as walking.</summary>
    const float WalkingThreshold = 0.1f;

    Animator animator = null!;
    MovementEngine engine = null!;
    GameplayAttributes attributes = null!;
    CharacterMovements? voice;
    float left;

    /// <summary>Active while the hero cheers. It brings the camera closer.</summary>
    public required SceneObject whileCheering;

    protected override void OnCreate()
    {
        var node = GetInParents<IDiNode>()!;
        animator = node.Get<Animator>()!;
        engine = node.Get<MovementEngine>()!;
        attributes = node.Get<GameplayAttributes>()!;
        voice = node.Get<CharacterMovements>();
    }

    protected override void Update()
    {
        if (left <= 0)
            return;
        left -= GameTime.deltaTime;
        if (left <= 0 || IsBusy)
            End();
    }

    protected override void OnDisable() => End();

    public void Cheer()
    {
        if (IsBusy)
            return;
        left = CheerSeconds;
        animator.CrossFade("Cheer", SecondsToBlendIn);
        engine.lookAtTarget = CameraHandler.GetInstance().mainCamera.transform;
        whileCheering.SetActive(true);
        voice?.SaveHappy();
    }

    bool IsBusy =>
        engine.MoveDirection.Length() > WalkingThreshold || attributes.HasTag(GameplayTag.CharacterInAction);

    void End()
    {
        if (!whileCheering.ActiveSelf)
            return;
        left = 0;
        engine.lookAtTarget = null;
        whileCheering.SetActive(false);
    }
}
