using Dunefall.Engine.Interface;

namespace Dunefall.Game.Interface.Popups;

/// <summary>Shows one or two lines of text.</summary>
public sealed class TextPopup : Popup, ITextPopup
{
    public required Label text { get; init; }
    public required Label text2 { get; init; }
}
