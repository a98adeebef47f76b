namespace Dunefall.Engine.Running;

/// <summary>Tells the real time and the date.</summary>
public interface IClock
{
    /// <summary>Seconds since a fixed moment.</summary>
    double Seconds { get; }
    DateTime UtcNow { get; }

    /// <summary>Called at the beginning of each frame.</summary>
    void Tick();
}
