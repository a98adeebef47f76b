namespace Dunefall.Engine.Running;

/// <summary>The clock of a game without a window. Each frame lasts the same time, and the clock can be set forward or
/// back to see what happens while the player is away.</summary>
public sealed class SteadyClock : IClock
{
    public int framesPerSecond = 60;

    public double Seconds { get; private set; }
    public DateTime UtcNow { get; private set; } = new(2026, 1, 1, 12, 0, 0, DateTimeKind.Utc);

    public void Tick() => Skip(TimeSpan.FromSeconds(1.0 / framesPerSecond));

    public void Skip(TimeSpan time)
    {
        Seconds += Math.Max(0, time.TotalSeconds);
        UtcNow += time;
    }
}
