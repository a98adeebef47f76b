using Dunefall.Engine.Assets;

namespace Dunefall.Game.Places;

/// <summary>An action that a character can do at a spot instead of the usual one.</summary>
public sealed class SmartActionObjectBehaviourConfig : ConfigurationAsset
{
    public required SmartActionObjectBehaviour Behaviour;
}
