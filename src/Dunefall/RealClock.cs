using System;
using System.Diagnostics;
using Dunefall.Engine.Running;

namespace Dunefall;

/// <summary>The machine's own time.</summary>
sealed class RealClock : IClock
{
    readonly Stopwatch watch = Stopwatch.StartNew();

    public double Seconds { get; private set; }
    public DateTime UtcNow => DateTime.UtcNow;

    public void Tick() => Seconds = watch.Elapsed.TotalSeconds;
}
