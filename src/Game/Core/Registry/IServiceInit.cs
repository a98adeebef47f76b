namespace Dunefall.Game.Core.Registry;

/// <summary>A service that prepares itself once all services of its container can be found.</summary>
public interface IServiceInit : IService
{
    void Init();
}
