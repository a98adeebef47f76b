namespace Dunefall.Content.Journeys;

/// <summary>Runs an action once a condition becomes true and lets the camera show it. If the condition already held
/// when the scene began, the action runs unseen, so nothing has to be saved.</summary>
sealed class Awaited(Func<bool> condition, Surprise? seen, Action action) : Component
{
    bool hasLooked;

    protected override void Update()
    {
        if (condition())
        {
            Enabled = false;
            if (hasLooked && seen is not null)
                seen.Show(action);
            else
                action();
        }
        hasLooked = true;
    }
}
