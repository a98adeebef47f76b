using Dunefall.Engine.Interface;

namespace Dunefall.Game.Interface.Popups;

/// <summary>Says something beside a picture.</summary>
public sealed class TextIconPopup : Popup, ITextPopup, IImagePopup
{
    public required Label text { get; init; }
    public required Label text2 { get; init; }
    public required Image image { get; init; }
}
