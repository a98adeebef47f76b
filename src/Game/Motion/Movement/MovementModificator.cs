using System.Numerics;
using Dunefall.Engine.Physics;

namespace Dunefall.Game.Motion.Movement;

/// <summary>Changes how a character moves, such as gravity, a push or swimming. Plugged into its
/// <see cref="MovementEngine"/>.</summary>
public abstract class MovementModificator
{
    protected MovementEngine engine = null!;
    protected Rigidbody rg = null!;
    protected GroundChecker groundChecker = null!;

    public void Init(MovementEngine engine, Rigidbody rigidbody, GroundChecker groundChecker) =>
        (this.engine, rg, this.groundChecker) = (engine, rigidbody, groundChecker);

    /// <summary>Before the body gets its velocity; each modifier sees the changes of those before it.</summary>
    public abstract void PreVelocityUpdate(ref Vector3 velocity);

    public abstract void AfterVelocityUpdate();
}
