using System.Diagnostics.CodeAnalysis;

namespace Dunefall.Engine.Scenes;

/// <summary>Tests for null where the type of a reference is an interface or a type parameter, for which <c>== null</c>
/// doesn't notice destroyed objects.</summary>
public static class Liveness
{
    public static bool IsAlive([NotNullWhen(true)] this object? thing) =>
        thing is EngineObject one ? !one.IsDestroyed : thing is not null;
}
