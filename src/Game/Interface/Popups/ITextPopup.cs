using Dunefall.Engine.Interface;

namespace Dunefall.Game.Interface.Popups;

public interface ITextPopup
{
    Label text { get; }
    Label text2 { get; }
}
