namespace Dunefall.Game.Core.Registry;

/// <summary>The look-ups of an <see cref="IDiNode"/> for those who think in links.</summary>
public interface IInjector
{
    T? GetExternalLink<T>() where T : class;
    T? GetExternalLink<T>(string name) where T : class;
    T? GetInternalLink<T>() where T : class;
    T? GetInternalLink<T>(string name) where T : class;
}
