using Dunefall.Engine.Animation;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Motion.Movement;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Upgrades.Benches;

/// <summary>The hero turns to the player and throws his arms up. Walking on ends it at once.</summary>
public sealed class PlayerCheer : Component
{
    const float SecondsToBegin = 0.1f;
    const float SecondsOfJoy = 2.4f;
    const float Walking = 0.1f;

    Animator animator = null!;
    MovementEngine engine = null!;
    GameplayAttributes attributes = null!;
    CharacterMovements? voice;
    float left;

    /// <summary>On meanwhile: a closer look of the camera.</summary>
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
        left = SecondsOfJoy;
        animator.CrossFade("Cheer", SecondsToBegin);
        engine.lookAtTarget = CameraHandler.GetInstance().mainCamera.transform;
        whileCheering.SetActive(true);
        voice?.SaveHappy();
    }

    bool IsBusy => engine.MoveDirection.Length() > Walking || attributes.HasTag(GameplayTag.CharacterInAction);

    void End()
    {
        if (!whileCheering.ActiveSelf)
            return;
        left = 0;
        engine.lookAtTarget = null;
        whileCheering.SetActive(false);
    }
}
