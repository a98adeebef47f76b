using Dunefall.Engine.Running;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Motion.Movement;

namespace Dunefall.Game.Player.Movement;

/// <summary>Who walks on for a while begins to run, as long as his endurance lasts. Nothing here gives it
/// back.</summary>
public sealed class SprintBehaviour : Behaviour
{
    const float FullSteam = 0.5f;

    Endurance endurance = null!;
    float sprintTimer;

    public required MovementEngine movementModule;
    public required float sprintSpeedFactor;
    public float sprintStartDelay = 1;

    public override void Awake(IDiNode injector) => endurance = injector.Get<DataContainer>()!.Ensure<Endurance>();

    /// <summary>Whoever sets out again walks first.</summary>
    protected override void Exit() => Rest();

    protected override void Update()
    {
        float speed = movementModule.MoveDirection.Length();
        if (speed > 0 && endurance.GetFillAmount() > 0)
        {
            sprintTimer += GameTime.deltaTime;
            if (sprintTimer < sprintStartDelay)
                return;
            movementModule.SpeedFactor = sprintSpeedFactor;
            if (speed > FullSteam)
                endurance.ApplySprintExpense(GameTime.deltaTime);
        }
        else if (!UserInput.TouchRunning() || endurance.GetFillAmount() == 0)
            Rest();
    }

    void Rest() => (sprintTimer, movementModule.SpeedFactor) = (0, 1);
}
