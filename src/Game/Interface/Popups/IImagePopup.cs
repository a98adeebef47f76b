using Dunefall.Engine.Interface;

namespace Dunefall.Game.Interface.Popups;

public interface IImagePopup
{
    Image image { get; }
}
