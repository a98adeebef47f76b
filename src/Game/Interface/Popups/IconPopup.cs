using Dunefall.Engine.Interface;

namespace Dunefall.Game.Interface.Popups;

/// <summary>Shows a picture.</summary>
public sealed class IconPopup : Popup, IImagePopup
{
    public required Image image { get; init; }
}
