using Dunefall.Engine.Running;

namespace Dunefall.Engine.Drawing;

/// <summary>How far exact shadows reach. Only full quality has them.</summary>
public static class Shadows
{
    const float UsualDistance = 45;

    static Shadows() => ProcessState.OnReset(() => Distance = UsualDistance);

    /// <summary>Width in metres of the area with exact shadows, around the middle of the picture. A
    /// smaller area has finer shadows.</summary>
    public static float Distance { get; set; } = UsualDistance;
}
