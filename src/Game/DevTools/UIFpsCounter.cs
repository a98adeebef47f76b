using System.Globalization;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;

namespace Dunefall.Game.DevTools;

/// <summary>Shows the number of frames per second.</summary>
public sealed class UIFpsCounter : Component
{
    float passed;
    int frames;

    public required Label label;

    /// <summary>Seconds between two updates of the number.</summary>
    public float updateInterval = 0.5f;

    protected override void Update()
    {
        passed += GameTime.unscaledDeltaTime;
        frames++;
        if (passed < updateInterval)
            return;
        label.text = (frames / passed).ToString("F2", CultureInfo.InvariantCulture) + "FPS";
        passed = 0;
        frames = 0;
    }
}
