namespace Dunefall.Game.Core.Data;

/// <summary>Data that several objects share.</summary>
public interface ISharedData : IData
{
    void Reset();
}
