namespace Dunefall.Game.Core.Components;

/// Data that several objects hold together.
public interface ISharedData : IData
{
    void Reset();
}
