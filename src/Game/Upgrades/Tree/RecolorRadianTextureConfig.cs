using Dunefall.Engine.Assets;
using Dunefall.Engine.Mathematics;

namespace Dunefall.Game.Upgrades.Tree;

/// How fast the green runs over the ground: its first blades, and behind them the full meadow.
public sealed class RecolorRadianTextureConfig : ConfigurationAsset
{
    public Ease easeLerp = Ease.Linear, easeLerp2 = Ease.Linear;

    /// Metres a second; otherwise seconds.
    public bool isSetBaseSpeed = true;
    public float speedLerp = 10, speedLerp2 = 10;

    /// Seconds that the meadow waits.
    public float delayLerp2;
}
