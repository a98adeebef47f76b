namespace Dunefall.Game.Core.Registry;

/// The look-ups of an <see cref="IDiNode"/> for those who think in links.
public interface IInjector
{
    T? GetExternalLink<T>() where T : class;
    T? GetExternalLink<T>(string name) where T : class;
    T? GetInternalLink<T>() where T : class;
    T? GetInternalLink<T>(string name) where T : class;
}
