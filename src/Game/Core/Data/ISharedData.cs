namespace Dunefall.Game.Core.Data;

/// Data that several objects hold together.
public interface ISharedData : IData
{
    void Reset();
}
