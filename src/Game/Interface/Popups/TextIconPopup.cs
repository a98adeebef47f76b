using Dunefall.Engine.Interface;

namespace Dunefall.Game.Interface.Popups;

public sealed class TextIconPopup : Popup, ITextPopup, IImagePopup
{
    public required Label text { get; init; }
    public required Label text2 { get; init; }
    public required Image image { get; init; }
}
