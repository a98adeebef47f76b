namespace Dunefall.Game.Core.Registry;

/// <summary>A service that cleans up when its scene ends.</summary>
public interface IServiceDisable : IService
{
    void OnDisable();
    void OnDestroy();
}
