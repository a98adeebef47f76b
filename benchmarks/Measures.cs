using System.Diagnostics;
using System.Globalization;
using Dunefall.Engine.Running;

namespace Dunefall.Benchmarks;

/// <summary>Times frames and prints the results. Each line shows a measure's name, its value and unit, a reference
/// value from the same run, and a limit. If the limit is missed, the line ends with "over". The limits are where a
/// player would begin to notice, also on a machine that is ten times slower and needs most of its time for
/// drawing.</summary>
public static class Measures
{
    /// <summary>With fewer frames per second, walking looks jerky.</summary>
    public const double SmoothFramesPerSecond = 40;

    /// <summary>Moving things seem to stop when a frame is shown for longer than this.</summary>
    public const double HaltMilliseconds = 50;

    /// <summary>If the game needs no longer than this, there is enough time to draw the frame, and none is left
    /// out.</summary>
    public const double HalfFrameMilliseconds = 8;

    /// <summary>Prints a measure. If <paramref name="atLeast"/> is true, more is better.</summary>
    public static void Print(string name, double value, string unit, double reference, double limit,
        bool atLeast = false)
    {
        bool isMissed = atLeast ? value < limit : value > limit;
        string line = string.Create(CultureInfo.InvariantCulture,
            $"{name,-58} {value,10:0.###} {unit,-9} {reference,10:0.###} {limit,10:0.###}");
        Console.WriteLine(isMissed ? line + " over" : line);
    }

    /// <summary>Prints the frames per second and the longest frame of a window of 1280×720. The times are sorted
    /// milliseconds.</summary>
    public static void PrintFrames(string what, List<double> times)
    {
        double median = times[times.Count / 2];
        Print($"{what} drawn at 1280x720, frames a second", 1000 / median, "1/s", 1000 / times[times.Count * 95 / 100],
            SmoothFramesPerSecond, atLeast: true);
        Print("longest frame of these", times[^1], "ms", median, HaltMilliseconds);
    }

    /// <summary>Returns the sorted milliseconds of this many frames. What <paramref name="prepare"/> does before each
    /// frame isn't counted.</summary>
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
