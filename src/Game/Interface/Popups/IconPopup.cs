using Dunefall.Engine.Interface;

namespace Dunefall.Game.Interface.Popups;

public sealed class IconPopup : Popup, IImagePopup
{
    public required Image image { get; init; }
}
