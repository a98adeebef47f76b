using System.Runtime.CompilerServices;

namespace Dunefall.Engine.Scenes;

/// <summary>Base class of everything that a scene consists of. A destroyed object equals null, so <c>== null</c>
/// notices a reference that was kept too long. The tests <c>is null</c>, <c>?.</c> and <c>??</c> don't.</summary>
public abstract class EngineObject
{
    public bool IsDestroyed { get; internal set; }

    public static bool operator ==(EngineObject? a, EngineObject? b)
    {
        if (ReferenceEquals(a, b))
            return true;
        if (a is null)
            return b!.IsDestroyed;
        return b is null && a.IsDestroyed;
    }

    public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);

    public sealed override bool Equals(object? other) => ReferenceEquals(this, other);

    public sealed override int GetHashCode() => RuntimeHelpers.GetHashCode(this);
}
