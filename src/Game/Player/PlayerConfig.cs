using Dunefall.Engine.Assets;

namespace Dunefall.Game.Player;

/// How far and how wide the hero strikes with bare hands: metres, and degrees of the full opening.
public sealed class PlayerConfig : ConfigurationAsset
{
    public float extractionBaseRadius;
    public float extractionBaseTriggerAngle;
    public float extractionBaseHitSplashAngle;
}
