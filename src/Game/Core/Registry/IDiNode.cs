namespace Dunefall.Game.Core.Registry;

/// Where the parts of a composite object find each other, and what the whole scene shares.
public interface IDiNode
{
    /// The first entry of that class or interface; null when there is none.
    T? Get<T>() where T : class;
    T? Get<T>(string key) where T : class;

    /// The same in the scene's registry, <see cref="DiNodeExternal"/>.
    T? GetExternal<T>() where T : class;
    T? GetExternal<T>(string key) where T : class;
}
