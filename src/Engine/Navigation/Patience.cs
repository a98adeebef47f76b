namespace Dunefall.Engine.Navigation;

/// <summary>Notices when neighbours hold somebody up on his way, even if he goes to and fro in front of them.</summary>
struct Patience
{
    /// <summary>Longest delay that counts, in seconds.</summary>
    const float MostSeconds = 3;

    float delay;
    Vector3 placeBefore;

    /// <summary>The share of the usual room that he leaves his neighbours. If he is held up, he soon squeezes
    /// past.</summary>
    public readonly float RoomShare => Math.Clamp(1 - (delay - 0.25f) / 2, 0, 1);

    /// <summary>Whether he gives up a goal that he has nearly reached.</summary>
    public readonly bool IsOver => delay > 1;

    /// <summary>Notes where he is on his way. The delay grows while he is slower than at half his speed.</summary>
    public void Watch(Vector3 place, Vector3 direction, float speed, float seconds)
    {
        float progress = Vector3.Dot(place - placeBefore, direction) / speed;
        delay = Math.Clamp(delay + seconds - 2 * Math.Clamp(progress, -seconds, seconds), 0, MostSeconds);
        placeBefore = place;
    }
}
