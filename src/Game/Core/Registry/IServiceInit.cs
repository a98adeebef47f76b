namespace Dunefall.Game.Core.Registry;

/// <summary>A service that prepares itself once all services of its container are registered.</summary>
public interface IServiceInit : IService
{
    void Init();
}
