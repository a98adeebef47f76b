using Dunefall.Engine.Physics;

namespace Dunefall.Game.Motion.Movement;

/// <summary>Changes how a character moves, for example because of gravity, a push or water. It works while it is in the
/// list of a <see cref="MovementEngine"/>.</summary>
public abstract class MovementModificator
{
    protected MovementEngine engine = null!;
    protected Rigidbody rg = null!;
    protected GroundChecker groundChecker = null!;

    public void Init(MovementEngine engine, Rigidbody rigidbody, GroundChecker groundChecker)
    {
        this.engine = engine;
        rg = rigidbody;
        this.groundChecker = groundChecker;
    }

    /// <summary>Called before the body gets its new velocity. Each modifier sees the changes of those before
    /// it.</summary>
    public abstract void PreVelocityUpdate(ref Vector3 velocity);

    public abstract void AfterVelocityUpdate();
}
