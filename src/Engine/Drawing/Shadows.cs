using Dunefall.Engine.Running;

namespace Dunefall.Engine.Drawing;

/// <summary>How much of the scene has exact shadows in full quality.</summary>
public static class Shadows
{
    const float Usual = 45;

    static Shadows() => ProcessState.OnReset(() => Distance = Usual);

    /// <summary>Metres across, round the middle of the picture. Less makes them finer.</summary>
    public static float Distance { get; set; } = Usual;
}
