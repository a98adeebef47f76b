using System;
using Dunefall.Engine.Scenes;

namespace Dunefall.Content.Journeys;

/// <summary>Happens once it is so, and whoever is there sees it. What was so when the game ended is so again at its
/// start, and nothing has to be remembered.</summary>
sealed class Awaited(Func<bool> isSo, Surprise? seen, Action happens) : Component
{
    bool hasLooked;

    protected override void Update()
    {
        if (isSo())
        {
            Enabled = false;
            if (hasLooked && seen is not null)
                seen.Show(happens);
            else
                happens();
        }
        hasLooked = true;
    }
}
