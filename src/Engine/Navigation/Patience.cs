namespace Dunefall.Engine.Navigation;

/// <summary>Notices when others hold somebody up on his way, even if he goes to and fro in front of them.</summary>
struct Patience
{
    /// <summary>Longest delay that counts, in seconds.</summary>
    const float MostSeconds = 3;

    float delay;
    float metresBefore;

    /// <summary>The share of the usual room that he leaves others. When he is held up, he soon squeezes past.</summary>
    public readonly float Room => Math.Clamp(1 - (delay - 0.25f) / 2, 0, 1);

    /// <summary>Whether he gives up a goal that he has nearly reached.</summary>
    public readonly bool IsOver => delay > 1;

    /// <summary>Notes how many metres are left. The delay stays the same at half his speed.</summary>
    public void Watch(float metresLeft, float speed, float seconds)
    {
        // A new path can be longer than the one before.
        float progress = Math.Clamp((metresBefore - metresLeft) / speed, -seconds, seconds);
        delay = Math.Clamp(delay + seconds - 2 * progress, 0, MostSeconds);
        metresBefore = metresLeft;
    }
}
