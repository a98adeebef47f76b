using Dunefall.Engine.Drawing;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Places;

namespace Dunefall.Content.People;

/// <summary>Nothing hides the hero while the player looks at him. What he works at stays whole, and what the camera
/// shows without him.</summary>
sealed class HeroSight(AlwaysSeen hole, CharacterSmartActionSystem work) : Component
{
    /// <summary>Metres from his feet to the middle of a building at which he works.</summary>
    const float OfHisWork = 3;

    protected override void Update()
    {
        hole.Enabled = !CameraHandler.IsAway;
        hole.own = work.ClaimedObject is null ? 0 : OfHisWork;
    }
}
