using Dunefall.Engine.Assets;
using Dunefall.Engine.Mathematics;

namespace Dunefall.Game.Upgrades.Tree;

/// <summary>How fast the green runs over the ground: its first blades, and behind them the full meadow.</summary>
public sealed class RecolorRadianTextureConfig : ConfigurationAsset
{
    public Ease easeLerp = Ease.Linear;
    public Ease easeLerp2 = Ease.Linear;

    /// <summary>Metres a second; otherwise seconds.</summary>
    public bool isSetBaseSpeed = true;
    public float speedLerp = 10;
    public float speedLerp2 = 10;

    /// <summary>Seconds that the meadow waits.</summary>
    public float delayLerp2;
}
