namespace Dunefall.Game.Core.Registry;

/// <summary>Where the parts of a composite object find each other, and what the whole scene shares.</summary>
public interface IDiNode
{
    /// <summary>The first entry of that class or interface; null when there is none.</summary>
    T? Get<T>() where T : class;
    T? Get<T>(string key) where T : class;

    /// <summary>The same in the scene's registry, <see cref="DiNodeExternal"/>.</summary>
    T? GetExternal<T>() where T : class;
    T? GetExternal<T>(string key) where T : class;
}
