namespace Dunefall.Game.Player.Sand;

/// <summary>Lets a round gauge use only a part of its circle, from <paramref name="min"/> to
/// <paramref name="max"/>.</summary>
public sealed record RadialProgressBar_FillAmountConverter(float min = 0, float max = 1)
{
    public float Apply(float value) => min + Math.Clamp(value, 0, 1) * (max - min);
}
