namespace Dunefall.Game.Core.Registry;

/// <summary>A service that is called in every frame.</summary>
public interface IServiceEvents : IService
{
    void Start();
    void Update();
    void FixedUpdate();
    void LateUpdate();
}
