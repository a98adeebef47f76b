using Dunefall.Engine.Interface;

namespace Dunefall.Game.Interface.Popups;

/// Says something in one or two lines.
public sealed class TextPopup : Popup, ITextPopup
{
    public required Label text { get; init; }
    public required Label text2 { get; init; }
}
