using System.Collections.Generic;
using Dunefall.Engine.Drawing;

namespace Dunefall.Game.Player.Zones;

/// <summary>Something more that happens to a thing whose zone is closed.</summary>
public interface GameplayZoneFadeAction
{
    void Apply(List<Renderer> renderers);
    void Revert(List<Renderer> renderers, float time);
}
