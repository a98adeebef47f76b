using Dunefall.Engine.Animation;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Motion.Movement;

namespace Dunefall.Game.Player.Movement;

/// Swims at the surface of the water, as fast as the joystick is pushed.
public sealed class SwimmingBehaviour : Behaviour
{
    const string State = "swimming", Velocity = "velocity";
    const float FadeSeconds = 0.25f;

    public float swimSpeed = 3;

    CameraHandler cameraHandler = null!;
    UserInput userInput = null!;
    Animator animator = null!;
    MovementEngine movementModule = null!;
    float previousSpeed;

    /// None for who can't swim.
    public SwimmingInfo? SwimmingInfo { get; private set; }

    public override void Awake(IDiNode injector)
    {
        cameraHandler = CameraHandler.GetInstance();
        userInput = User.GetInput();
        animator = injector.Get<Animator>()!;
        movementModule = injector.Get<MovementEngine>()!;
        SwimmingInfo = injector.Get<SwimmingInfo>();
    }

    protected override void Enter()
    {
        animator.CrossFade(State, FadeSeconds);
        animator.SetFloat(Velocity, userInput.JoystickDirection.Length());
        movementModule.AddModificator<LimitMovementToPlaneXZ>();
        movementModule.AddModificator<EnableFlyMovement>();
        previousSpeed = movementModule.CurrentSpeed;
        movementModule.SetSpeed(swimSpeed);
    }

    protected override void Exit()
    {
        movementModule.SetSpeed(previousSpeed);
        movementModule.RemoveModificator<LimitMovementToPlaneXZ>();
        movementModule.RemoveModificator<EnableFlyMovement>();
    }

    protected override void Update()
    {
        movementModule.SetInput(userInput.GetJoystickWorldDirection(cameraHandler.mainCamera));
        animator.SetFloat(Velocity, userInput.JoystickDirection.Length());
    }
}
