using Dunefall.Engine.Interface;

namespace Dunefall.Game.Interface.Popups;

/// <summary>Says something in one or two lines.</summary>
public sealed class TextPopup : Popup, ITextPopup
{
    public required Label text { get; init; }
    public required Label text2 { get; init; }
}
