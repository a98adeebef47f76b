using System.Collections.Generic;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Content.Home;

/// Does something again and again.
sealed class Timed(float seconds, System.Action act) : Component
{
    protected override void OnEnable() => StartRoutine(Steps());

    IEnumerator<Wait> Steps()
    {
        while (true)
        {
            yield return Wait.Seconds(seconds);
            act();
        }
    }
}
