using Dunefall.Engine.Interface;

namespace Dunefall.Game.Core.UI.Popups;

public interface IImagePopup
{
    Image image { get; }
}
