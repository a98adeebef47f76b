namespace Dunefall.Engine.Navigation;

/// <summary>Notices when an agent that steps aside for others hardly gets on. It then
/// stops stepping aside for a while.</summary>
struct Patience
{
    const float WatchSeconds = 0.8f;

    Vector3 wasAt;
    float since;

    public bool IsLost { get; private set; }

    public void Watch(Vector3 place, float speed, float seconds)
    {
        since += seconds;
        if (since <= WatchSeconds)
            return;
        IsLost = Vector3.Distance(place, wasAt) < speed * WatchSeconds / 4;
        wasAt = place;
        since = 0;
    }
}
