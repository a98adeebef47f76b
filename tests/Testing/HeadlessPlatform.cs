using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;
using Dunefall.Engine.Running;

namespace Dunefall.Testing;

/// <summary>A platform without a window or input devices, whose clock moves on by the same time in each
/// frame.</summary>
public sealed class HeadlessPlatform : IPlatform
{
    public SteadyClock Clock { get; } = new();
    public IInputDevices? Devices { get; set; }
    public IDrawing? Drawing => null;

    IClock IPlatform.Clock => Clock;
}
