using Dunefall.Engine.Assets;

namespace Dunefall.Game.Places;

/// <summary>An action that a character can do at a spot in place of the spot's own.</summary>
public sealed class SmartActionObjectBehaviourConfig : ConfigurationAsset
{
    public required SmartActionObjectBehaviour Behaviour;
}
