using System;
using System.Globalization;

namespace Dunefall.Benchmarks;

/// Prints one line a measure: name, value, unit, the value of a bare reference from the same run, bar, and "over"
/// where the bar is missed.
public static class Measures
{
    /// With <c>atLeast</c> more is better.
    public static void Print(string name, double value, string unit, double reference, double bar, bool atLeast = false)
    {
        bool isMissed = atLeast ? value < bar : value > bar;
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"{name,-58} {value,10:0.###} {unit,-9} {reference,10:0.###} {bar,10:0.###} {(isMissed ? "over" : "")}").TrimEnd());
    }
}
