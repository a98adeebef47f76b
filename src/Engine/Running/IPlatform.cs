using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;

namespace Dunefall.Engine.Running;

/// <summary>What the program lends the game: a clock, and a window's drawing and devices where there is one.
/// Without them the game plays on unseen, as fast as it can and always the same way.</summary>
public interface IPlatform
{
    IClock Clock { get; }
    IInputDevices? Devices { get; }
    IDrawing? Drawing { get; }
}
