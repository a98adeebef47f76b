using Dunefall.Engine.Animation;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Motion.Movement;

namespace Dunefall.Game.Player.Movement;

/// <summary>Lets a character swim at the surface of the water. The further the joystick is pushed, the faster he swims.
/// Swimming takes both hands: what they held is in the bag until he gets out, and he can't strike, dig or look about
/// meanwhile.</summary>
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

    /// <summary>The swimming speed, unless the character can't move that fast.</summary>
    float speedInWater;

    /// <summary>Null if the character can't swim.</summary>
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
        if (movementModule.CurrentSpeed != speedInWater)
            SlowDown();
    }

    /// <summary>Sets the swimming speed and remembers the speed on land, which may change while the character
    /// swims.</summary>
    void SlowDown()
    {
        previousSpeed = movementModule.CurrentSpeed;
        movementModule.SetSpeed(swimSpeed);
        speedInWater = movementModule.CurrentSpeed;
    }
}
