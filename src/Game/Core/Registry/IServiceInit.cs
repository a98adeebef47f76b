namespace Dunefall.Game.Core.Registry;

/// A service that prepares itself once all services of its container can be found.
public interface IServiceInit : IService
{
    void Init();
}
