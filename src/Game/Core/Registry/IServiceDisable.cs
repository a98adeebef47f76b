namespace Dunefall.Game.Core.Registry;

/// A service that tidies up when its scene ends.
public interface IServiceDisable : IService
{
    void OnDisable();
    void OnDestroy();
}
