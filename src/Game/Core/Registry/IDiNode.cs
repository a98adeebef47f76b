namespace Dunefall.Game.Core.Registry;

/// <summary>A registry in which the parts of an object find each other, and everything that the scene shares.</summary>
public interface IDiNode
{
    /// <summary>Returns the first entry of this class or interface, or null if there is none.</summary>
    T? Get<T>() where T : class;
    T? Get<T>(string key) where T : class;

    /// <summary>Returns the first entry of this class or interface in the scene's registry,
    /// <see cref="DiNodeExternal"/>.</summary>
    T? GetExternal<T>() where T : class;
    T? GetExternal<T>(string key) where T : class;
}
