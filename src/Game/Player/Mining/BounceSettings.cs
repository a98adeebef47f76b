namespace Dunefall.Game.Player.Mining;

/// <summary>Settings for the way in which a resource trembles when it is hit.</summary>
public sealed record BounceSettings
{
    public float strenght { get; init; } = -0.175f;
    public float elasticty { get; init; } = 1.5f;
    public int vibrato { get; init; } = 10;
    public float duration { get; init; } = 0.45f;
    public Ease curve { get; init; } = Ease.InOutBounce;
}
