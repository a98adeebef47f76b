namespace Dunefall.Game.Core.Registry;

/// A service that takes part in the frames of its scene.
public interface IServiceEvents : IService
{
    void Start();
    void Update();
    void FixedUpdate();
    void LateUpdate();
}
