namespace Dunefall.Game.Core.Registry;

/// <summary>A service that tidies up when its scene ends.</summary>
public interface IServiceDisable : IService
{
    void OnDisable();
    void OnDestroy();
}
