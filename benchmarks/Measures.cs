using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Globalization;
using Dunefall.Engine.Running;

namespace Dunefall.Benchmarks;

/// <summary>Times frames, and prints one line a measure: name, value, unit, the value of a bare reference from the same
/// run, bar, and "over" where the bar is missed. A bar stands where a player would begin to notice; some play on
/// machines that are ten times slower than the one that measures, and what is drawn needs most of their time.</summary>
public static class Measures
{
    /// <summary>Pictures a second. With fewer a walk looks jerky.</summary>
    public const double Smooth = 40;

    /// <summary>Milliseconds. Whatever moves is seen to stand still when a picture stays longer.</summary>
    public const double Halt = 50;

    /// <summary>Milliseconds. Beside it a frame has time to be drawn, so that none is left out.</summary>
    public const double HalfFrame = 8;

    /// <summary>With <c>atLeast</c> more is better.</summary>
    public static void Print(string name, double value, string unit, double reference, double bar, bool atLeast = false)
    {
        bool isMissed = atLeast ? value < bar : value > bar;
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"{name,-58} {value,10:0.###} {unit,-9} {reference,10:0.###} {bar,10:0.###} {(isMissed ? "over" : "")}").TrimEnd());
    }

    /// <summary>What a window of 1280×720 has shown, from sorted milliseconds.</summary>
    public static void PrintFrames(string what, List<double> times)
    {
        double median = times[times.Count / 2];
        Print($"{what} drawn at 1280x720, frames a second", 1000 / median, "1/s", 1000 / times[times.Count * 95 / 100],
            Smooth, atLeast: true);
        Print("longest frame of these", times[^1], "ms", median, Halt);
    }

    /// <summary>Sorted milliseconds of that many frames. What happens before each of them isn't counted.</summary>
    public static List<double> TimeFrames(GameLoop loop, int count, Action<int>? prepare = null)
    {
        var times = new List<double>(count);
        for (int i = 0; i < count; i++)
        {
            prepare?.Invoke(i);
            long start = Stopwatch.GetTimestamp();
            loop.RunFrame();
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        times.Sort();
        return times;
    }
}
