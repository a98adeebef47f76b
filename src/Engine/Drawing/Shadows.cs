using Dunefall.Engine.Running;

namespace Dunefall.Engine.Drawing;

/// How much of the scene has exact shadows in full quality.
public static class Shadows
{
    const float Usual = 45;

    static Shadows() => ProcessState.OnReset(() => Distance = Usual);

    /// Metres across, round the middle of the picture. Less makes them finer.
    public static float Distance { get; set; } = Usual;
}
