using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Session;

namespace Dunefall.Content.Journeys;

/// <summary>Skips movements that the player has seen before. While a place is loaded, the surprises of earlier sessions
/// happen there again, so that everything ends up where it was.</summary>
static class Unseen
{
    /// <summary>Finishes the movement at once if the player doesn't see the place yet. Otherwise, a wagon would roll
    /// into a hero who stands on its track when the game goes on.</summary>
    public static void SkipIfUnseen(this Tween movement)
    {
        if (!User.GetInput().IsPlaceSeen)
            movement.Complete();
    }
}
