using Dunefall.Engine.Assets;

namespace Dunefall.Game.Places;

/// What somebody does at a spot instead of what the spot is for.
public sealed class SmartActionObjectBehaviourConfig : ConfigurationAsset
{
    public required SmartActionObjectBehaviour Behaviour;
}
