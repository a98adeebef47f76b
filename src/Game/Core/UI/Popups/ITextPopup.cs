using Dunefall.Engine.Interface;

namespace Dunefall.Game.Core.UI.Popups;

public interface ITextPopup
{
    Label text { get; }
    Label text2 { get; }
}
