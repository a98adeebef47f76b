using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;
using Dunefall.Engine.Running;

namespace Dunefall.Testing;

/// <summary>No window, no devices and a clock that moves by equal frames.</summary>
public sealed class HeadlessPlatform : IPlatform
{
    public SteadyClock Clock { get; } = new();
    public IInputDevices? Devices { get; set; }
    public IDrawing? Drawing => null;

    IClock IPlatform.Clock => Clock;
}
