namespace Dunefall.Engine.Mathematics;

public enum Ease
{
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InBack,
    OutBack,
    InOutBack,
    InBounce,
    OutBounce,
    InOutBounce,
}

public static class Easing
{
    public const float DefaultOvershoot = 1.70158f;

    /// <summary>Returns how far a motion has come when the part <c>t</c> of its time
    /// has passed. Both go from 0 to 1.</summary>
    public static float Apply(Ease ease, float t, float overshoot = DefaultOvershoot) => ease switch
    {
        Ease.Linear => t,
        Ease.InSine => 1 - MathF.Cos(t * MathF.PI / 2),
        Ease.OutSine => MathF.Sin(t * MathF.PI / 2),
        Ease.InOutSine => 0.5f - MathF.Cos(t * MathF.PI) / 2,
        Ease.InQuad => t * t,
        Ease.OutQuad => 1 - (1 - t) * (1 - t),
        Ease.InOutQuad => Both(Ease.InQuad, t, overshoot),
        Ease.InCubic => t * t * t,
        Ease.OutCubic => 1 - (1 - t) * (1 - t) * (1 - t),
        Ease.InOutCubic => Both(Ease.InCubic, t, overshoot),
        Ease.InBack => t * t * ((overshoot + 1) * t - overshoot),
        Ease.OutBack => 1 - Apply(Ease.InBack, 1 - t, overshoot),
        Ease.InOutBack => Both(Ease.InBack, t, overshoot * 1.525f),
        Ease.InBounce => 1 - Bounce(1 - t),
        Ease.OutBounce => Bounce(t),
        Ease.InOutBounce => Both(Ease.InBounce, t, overshoot),
        _ => t,
    };

    static float Both(Ease halfIn, float t, float overshoot) =>
        t < 0.5f ? Apply(halfIn, 2 * t, overshoot) / 2 : 1 - Apply(halfIn, 2 - 2 * t, overshoot) / 2;

    static float Bounce(float t)
    {
        const float height = 7.5625f;
        const float width = 2.75f;
        return t switch
        {
            < 1 / width => height * t * t,
            < 2 / width => height * Square(t - 1.5f / width) + 0.75f,
            < 2.5f / width => height * Square(t - 2.25f / width) + 0.9375f,
            _ => height * Square(t - 2.625f / width) + 0.984375f,
        };
    }

    static float Square(float x) => x * x;
}
