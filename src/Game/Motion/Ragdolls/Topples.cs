using System.Diagnostics.CodeAnalysis;
using Dunefall.Engine.Physics;

namespace Dunefall.Game.Motion.Ragdolls;

/// <summary>Notices when a character runs into an object so hard that it should fall over.</summary>
public sealed class Topples : Component
{
    /// <summary>Speed of the character, in metres per second, from which the object falls over.</summary>
    public float leastSpeed = 1;

    /// <summary>Speed that the object gets in the character's direction, as a share of the character's speed.</summary>
    public float along = 1;

    /// <summary>Upward speed that the object gets, as a share of the character's speed.</summary>
    public float upwards = 0.3f;

    /// <summary>Raised when the object should fall over, with the velocity that it gets.</summary>
    public event Action<Vector3>? onToppled;

    /// <summary>Raised again and again while a character stands where the object was.</summary>
    public event Action? onCrowded;

    protected override void OnTriggerEnter(Collider other)
    {
        if (!IsSomebody(other, out var body))
            return;
        var velocity = body.velocity with { Y = 0 };
        if (velocity.Length() >= leastSpeed)
            onToppled?.Invoke(velocity * along + new Vector3(0, velocity.Length() * upwards, 0));
    }

    protected override void OnTriggerStay(Collider other)
    {
        if (IsSomebody(other, out _))
            onCrowded?.Invoke();
    }

    static bool IsSomebody(Collider other, [NotNullWhen(true)] out Rigidbody? body)
    {
        body = other.isTrigger ? null : other.Body;
        return body is { isUpright: true };
    }
}
