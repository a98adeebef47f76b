using System.Collections.Generic;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Content.Home;

/// <summary>Does something again and again.</summary>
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
