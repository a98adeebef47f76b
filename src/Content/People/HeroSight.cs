using Dunefall.Engine.Drawing;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Places;

namespace Dunefall.Content.People;

/// <summary>Keeps everything from hiding the hero while the camera follows him. Things at which he works stay whole,
/// and so does everything while the camera shows another place.</summary>
sealed class HeroSight(AlwaysSeen hole, CharacterSmartActionSystem work) : Component
{
    /// <summary>Metres from the hero's feet to the middle of a building at which he works.</summary>
    const float WorkMetres = 3;

    protected override void Update()
    {
        hole.Enabled = !CameraHandler.IsAway;
        hole.own = work.ClaimedObject is null ? 0 : WorkMetres;
    }
}
