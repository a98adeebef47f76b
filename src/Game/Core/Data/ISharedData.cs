namespace Dunefall.Game.Core.Data;

/// <summary>Data that several objects hold together.</summary>
public interface ISharedData : IData
{
    void Reset();
}
