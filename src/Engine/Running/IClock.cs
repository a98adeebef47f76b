using System;

namespace Dunefall.Engine.Running;

/// <summary>Where real time and the date come from.</summary>
public interface IClock
{
    /// <summary>Seconds since some fixed moment.</summary>
    double Seconds { get; }
    DateTime UtcNow { get; }

    /// <summary>A new frame begins.</summary>
    void Tick();
}
