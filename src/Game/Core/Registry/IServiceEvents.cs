namespace Dunefall.Game.Core.Registry;

/// <summary>A service that takes part in the frames of its scene.</summary>
public interface IServiceEvents : IService
{
    void Start();
    void Update();
    void FixedUpdate();
    void LateUpdate();
}
