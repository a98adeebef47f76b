using Dunefall.Engine.Physics;

namespace Dunefall.Game.Motion.Movement;

/// <summary>Throws characters back when they run into this object.</summary>
public sealed class Bouncing : Component
{
    /// <summary>Initial speed of the character, in metres per second.</summary>
    public float force = 8.5f;

    public event Action? onBounced;

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.isTrigger || other.GetInParents<MovementEngine>() is not { } walker)
            return;
        (walker.Get<PushModule>() ?? LetPush(walker)).PushAt(transform.Position, force);
        onBounced?.Invoke();
    }

    static PushModule LetPush(MovementEngine walker)
    {
        var push = new PushModule { rg = walker.rg };
        walker.sceneObject.Add(push);
        walker.AddModificator(new ApplyPushVelocity { pushModule = push });
        return push;
    }
}
