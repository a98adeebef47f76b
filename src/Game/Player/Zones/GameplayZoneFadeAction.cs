using Dunefall.Engine.Drawing;

namespace Dunefall.Game.Player.Zones;

/// <summary>An additional effect on an object while its quarter is closed.</summary>
public interface GameplayZoneFadeAction
{
    void Apply(List<Renderer> renderers);
    void Revert(List<Renderer> renderers, float time);
}
