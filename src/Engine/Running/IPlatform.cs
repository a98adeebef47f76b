using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;

namespace Dunefall.Engine.Running;

/// <summary>What the program provides to the game: a clock and, if there is a window, its drawing and input devices.
/// Without a window the game runs as fast as it can, and each run goes the same way.</summary>
public interface IPlatform
{
    IClock Clock { get; }
    IInputDevices? Devices { get; }
    IDrawing? Drawing { get; }
}
