using Dunefall.Engine.Running;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Motion.Movement;

namespace Dunefall.Game.Player.Movement;

/// <summary>Makes a character run once it has walked for a while, as long as its endurance lasts. Other code restores
/// the endurance.</summary>
public sealed class SprintBehaviour : Behaviour
{
    /// <summary>Share of full steering above which running costs endurance.</summary>
    const float TiringSteering = 0.5f;

    Endurance endurance = null!;
    float sprintTimer;

    public required MovementEngine movementModule;
    public required float sprintSpeedFactor;
    public float sprintStartDelay = 1;

    public override void Awake(IDiNode injector) => endurance = injector.Get<DataContainer>()!.Ensure<Endurance>();

    /// <summary>Resets the run, so that a character that sets out again walks first.</summary>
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
            if (speed > TiringSteering)
                endurance.ApplySprintExpense(GameTime.deltaTime);
        }
        else if (!UserInput.TouchRunning() || endurance.GetFillAmount() == 0)
            Rest();
    }

    void Rest() => (sprintTimer, movementModule.SpeedFactor) = (0, 1);
}
