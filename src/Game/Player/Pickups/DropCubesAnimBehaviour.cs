using Dunefall.Engine.Animation;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Player.Pickups;

/// <summary>Plays the hero's throwing animation while things keep leaving his bag. Each "drop_cube" signal on his event
/// bus keeps it going for a moment.</summary>
public sealed class DropCubesAnimBehaviour : Behaviour
{
    public enum State
    {
        None = 0,
        Drop = 1,
        Idle = 2,
    }

    public const string Signal = "drop_cube";
    const int ArmsLayer = 1;
    const float SecondsPerSignal = 0.3f;
    const float SecondsToFade = 0.25f;

    Animator animator = null!;
    EventBus bus = null!;
    float dropTimer;

    public State CurrentState { get; private set; }
    public bool isDropping => CurrentState == State.Drop;

    public override void Awake(IDiNode injector)
    {
        animator = injector.Get<Animator>()!;
        bus = injector.Get<EventBus>()!;
    }

    protected override void Enter()
    {
        CurrentState = State.Idle;
        bus.SignalSubscribe(Signal, NoteDrop);
    }

    protected override void Update()
    {
        if (!isDropping && dropTimer > 0.001f)
            Change(State.Drop, "drop-cubes");
        else if (isDropping && (dropTimer -= GameTime.deltaTime) < 0)
            Change(State.Idle, "none");
    }

    protected override void Exit()
    {
        if (isDropping)
            Change(State.Idle, "none");
        bus.SignalUnsubscribe(Signal, NoteDrop);
    }

    void NoteDrop() => dropTimer = SecondsPerSignal;

    void Change(State state, string animation)
    {
        CurrentState = state;
        animator.CrossFade(animation, SecondsToFade, ArmsLayer);
    }
}
