using System.Numerics;

namespace Dunefall.Engine.Navigation;

/// <summary>Whoever tries to let others pass and hardly gets on loses his patience, and heeds nobody for a
/// while.</summary>
struct Patience
{
    const float Seconds = 0.8f;

    Vector3 wasAt;
    float since;

    public bool IsLost { get; private set; }

    public void Watch(Vector3 place, float speed, float seconds)
    {
        since += seconds;
        if (since <= Seconds)
            return;
        IsLost = Vector3.Distance(place, wasAt) < speed * Seconds / 4;
        wasAt = place;
        since = 0;
    }
}
