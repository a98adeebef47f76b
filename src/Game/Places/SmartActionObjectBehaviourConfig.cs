using Dunefall.Engine.Assets;

namespace Dunefall.Game.Places;

/// <summary>What somebody does at a spot instead of what the spot is for.</summary>
public sealed class SmartActionObjectBehaviourConfig : ConfigurationAsset
{
    public required SmartActionObjectBehaviour Behaviour;
}
