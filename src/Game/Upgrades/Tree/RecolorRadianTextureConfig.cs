using Dunefall.Engine.Assets;

namespace Dunefall.Game.Upgrades.Tree;

/// <summary>Settings for how the green spreads over the ground: the first blades of grass (<see cref="speedLerp"/>) and
/// the full meadow behind them (<see cref="speedLerp2"/>).</summary>
public sealed class RecolorRadianTextureConfig : ConfigurationAsset
{
    public Ease easeLerp = Ease.Linear;
    public Ease easeLerp2 = Ease.Linear;

    /// <summary>Whether the speeds are metres per second. Otherwise they are seconds for the whole way.</summary>
    public bool isSetBaseSpeed = true;
    public float speedLerp = 10;
    public float speedLerp2 = 10;

    /// <summary>Seconds after which the meadow follows the first blades.</summary>
    public float delayLerp2;
}
