using System.Diagnostics.CodeAnalysis;

namespace Dunefall.Engine.Scenes;

/// <summary>The null test for references whose type is an interface or a type parameter.</summary>
public static class Liveness
{
    public static bool IsAlive([NotNullWhen(true)] this object? thing) =>
        thing is EngineObject one ? !one.IsDestroyed : thing is not null;
}
