using Dunefall.Engine.Running;

namespace Dunefall.Content.Home;

/// <summary>Repeats an action, each time after the same number of seconds.</summary>
sealed class Repeating(float seconds, System.Action action) : Component
{
    protected override void OnEnable() => StartRoutine(Steps());

    IEnumerator<Wait> Steps()
    {
        while (true)
        {
            yield return Wait.Seconds(seconds);
            action();
        }
    }
}
