namespace Dunefall.Game.Core.Registry;

/// <summary>The lookups of an <see cref="IDiNode"/>, named after whether they search the object itself or the
/// scene.</summary>
public interface IInjector
{
    T? GetExternalLink<T>() where T : class;
    T? GetExternalLink<T>(string name) where T : class;
    T? GetInternalLink<T>() where T : class;
    T? GetInternalLink<T>(string name) where T : class;
}
