using System;

namespace Dunefall.Engine.Running;

/// Where real time and the date come from.
public interface IClock
{
    /// Seconds since some fixed moment.
    double Seconds { get; }
    DateTime UtcNow { get; }

    /// A new frame begins.
    void Tick();
}
