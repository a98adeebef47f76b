using System;
using Dunefall.Engine.Scenes;

namespace Dunefall.Content.Journeys;

/// Happens once it is so. What was so when the game ended is so again at its start, and nothing has to be remembered.
sealed class Awaited(Func<bool> isSo, Action happens) : Component
{
    protected override void Update()
    {
        if (!isSo())
            return;
        Enabled = false;
        happens();
    }
}
