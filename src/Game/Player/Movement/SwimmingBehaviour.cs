using Dunefall.Engine.Animation;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Motion.Movement;

namespace Dunefall.Game.Player.Movement;

/// <summary>Swims at the surface of the water, as fast as the joystick is pushed. It takes both hands: whatever was in
/// them is in the bag until he gets out, and nobody strikes, digs or looks about meanwhile.</summary>
public sealed class SwimmingBehaviour : Behaviour
{
    const string State = "swimming";
    const string Velocity = "velocity";
    const float FadeSeconds = 0.25f;

    static readonly GameplayTag[] tags =
        [GameplayTag.CharacterInAction, GameplayTag.StopExtraction, GameplayTag.DiggingSand_LockDigging];

    public float swimSpeed = 3;

    CameraHandler cameraHandler = null!;
    UserInput userInput = null!;
    Animator animator = null!;
    MovementEngine movementModule = null!;
    FreeHands hands = null!;
    GameplayAttributes? attributes;
    float previousSpeed;

    /// <summary>None for who can't swim.</summary>
    public SwimmingInfo? SwimmingInfo { get; private set; }

    public override void Awake(IDiNode injector)
    {
        cameraHandler = CameraHandler.GetInstance();
        userInput = User.GetInput();
        animator = injector.Get<Animator>()!;
        movementModule = injector.Get<MovementEngine>()!;
        hands = new FreeHands(injector);
        attributes = injector.Get<GameplayAttributes>();
        SwimmingInfo = injector.Get<SwimmingInfo>();
    }

    protected override void Enter()
    {
        hands.Begin();
        foreach (var tag in tags)
            attributes?.AddTag(tag);
        animator.CrossFade(State, FadeSeconds);
        animator.SetFloat(Velocity, userInput.JoystickDirection.Length());
        movementModule.AddModificator<LimitMovementToPlaneXZ>();
        movementModule.AddModificator<EnableFlyMovement>();
        SlowDown();
    }

    protected override void Exit()
    {
        movementModule.SetSpeed(previousSpeed);
        movementModule.RemoveModificator<LimitMovementToPlaneXZ>();
        movementModule.RemoveModificator<EnableFlyMovement>();
        foreach (var tag in tags)
            attributes?.RemoveTag(tag);
        hands.End();
    }

    protected override void Update()
    {
        movementModule.SetInput(userInput.GetJoystickWorldDirection(cameraHandler.mainCamera));
        animator.SetFloat(Velocity, userInput.JoystickDirection.Length());
        if (movementModule.CurrentSpeed != swimSpeed)
            SlowDown();
    }

    /// <summary>What makes him faster or slower on land may end or begin while he swims.</summary>
    void SlowDown()
    {
        previousSpeed = movementModule.CurrentSpeed;
        movementModule.SetSpeed(swimSpeed);
    }
}
