using System.Diagnostics;
using Dunefall.Engine.Running;

namespace Dunefall;

/// <summary>Measures real time, as opposed to the clocks of tests.</summary>
sealed class RealClock : IClock
{
    readonly Stopwatch watch = Stopwatch.StartNew();

    public double Seconds { get; private set; }
    public DateTime UtcNow => DateTime.UtcNow;

    public void Tick() => Seconds = watch.Elapsed.TotalSeconds;
}
