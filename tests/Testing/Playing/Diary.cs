using System;
using System.Collections.Generic;
using System.Linq;
using System.Text;

namespace Dunefall.Testing;

/// <summary>How long each step of the story takes, in seconds of the game.</summary>
sealed class Diary
{
    /// <summary>The first steps are shorter than the later ones, and the first reward comes within half a
    /// minute.</summary>
    static readonly Dictionary<string, double> longest = new()
    {
        ["opening"] = 10, ["yard_chest"] = 20, ["yard_sand"] = 90, ["sieve"] = 60,
        ["tool_bench"] = 30, ["pickaxe_1"] = 50, ["boulders"] = 40,
        ["green_sand"] = 60, ["tree_1"] = 60, ["vac_bench"] = 60,
        ["vacuum_2"] = 60, ["plank"] = 60, ["west_sand"] = 60, ["house_a"] = 90,
        ["free_mira"] = 60, ["mira"] = 60, ["east_sand"] = 90,
        ["basin"] = 120, ["water_pump"] = 90, ["pump"] = 90, ["water"] = 60,
        ["free_bram"] = 60, ["bram"] = 60, ["tree_2"] = 120,
    };

    /// <summary>A newcomer needs a quarter more time than the stranger, who never looks for anything. At no card he
    /// should be longer than three minutes, and nobody should wait without something to do.</summary>
    const double Newcomer = 1.25;
    const double LongestLater = 180 / Newcomer;
    const double LongestIdle = 20;

    /// <summary>Minutes of a newcomer for the whole story.</summary>
    const int Shortest = 90;
    const int Longest = 110;

    /// <summary>Of these he spends so many on one kind of thing at most.</summary>
    const int LongestFetched = 10;

    /// <summary>The minute in which a newcomer should be done with each step; what else there is happens on
    /// journeys.</summary>
    static readonly Dictionary<string, int> plan = new()
    {
        ["yard_chest"] = 0, ["yard_sand"] = 1, ["sieve"] = 1, ["tool_bench"] = 1,
        ["pickaxe_1"] = 2, ["boulders"] = 2, ["green_sand"] = 3,
        ["tree_1"] = 3, ["vac_bench"] = 4, ["vacuum_2"] = 5, ["plank"] = 5,
        ["west_sand"] = 6, ["house_a"] = 7, ["free_mira"] = 8,
        ["mira"] = 8, ["east_sand"] = 9, ["basin"] = 10, ["water_pump"] = 11,
        ["pump"] = 12, ["water"] = 12, ["free_bram"] = 12,
        ["bram"] = 12, ["tree_2"] = 14, ["peddler"] = 14, ["field_gate"] = 15,
        ["field_sand"] = 18, ["corn_bed"] = 19, ["can"] = 20,
        ["corn_pipe"] = 20, ["corn_water"] = 21, ["kitchen"] = 23,
        ["corn"] = 24, ["soup"] = 25, ["pickaxe_2"] = 28, ["trunks"] = 28,
        ["house_b"] = 30, ["glassworks"] = 32, ["vacuum_3"] = 34,
        ["works_sand"] = 36, ["free_joss"] = 36, ["joss"] = 37, ["stall"] = 38,
        ["tree_3"] = 40, ["burner_plan"] = 40, ["burner"] = 42, ["lattice"] = 42,
        ["heights_sand"] = 44, ["pickaxe_3"] = 47, ["rock"] = 47,
        ["house_c"] = 50, ["free_ada"] = 50, ["ada"] = 50, ["road"] = 51,
        ["wren"] = 53, ["cabin"] = 55, ["tomato_bed"] = 57,
        ["tomato_pipe"] = 57, ["tomatoes"] = 57, ["tomato_shop"] = 60,
        ["shop"] = 60, ["donkey"] = 64, ["lanterns"] = 65, ["tower"] = 67,
        ["house_d"] = 69, ["hugo"] = 73, ["basin_2"] = 74, ["bath"] = 75,
        ["bike"] = 77, ["ride"] = 78, ["house_e"] = 80, ["hay"] = 83,
        ["tree_4"] = 85, ["heart"] = 89, ["feast"] = 91, ["house_a2"] = 93, ["tree_5"] = 96,
    };

    readonly List<Entry> steps = [];

    public string Step => steps[^1].Name;
    public double SecondsInStep => steps[^1].Seconds;
    double MinutesOfNewcomer => steps.Sum(static step => step.Seconds) * Newcomer / 60;

    IEnumerable<KeyValuePair<string, double>> Fetched => steps.SelectMany(static step => step.Fetched)
        .GroupBy(static one => one.Key,
            static (thing, times) => KeyValuePair.Create(thing, times.Sum(static one => one.Value)));

    /// <summary>"shop took 201 s instead of 192".</summary>
    public IEnumerable<string> Complaints
    {
        get
        {
            if (MinutesOfNewcomer is < Shortest or > Longest)
                yield return $"the story takes a newcomer {MinutesOfNewcomer:0.0} minutes instead of {Shortest} to {Longest}";
            foreach (var (thing, seconds) in Fetched)
                if (seconds * Newcomer / 60 is > LongestFetched and var minutes)
                    yield return $"he is sent for {thing} for {minutes:0.0} minutes instead of {LongestFetched}";
            foreach (var step in steps)
            {
                double most = longest.GetValueOrDefault(step.Name, LongestLater);
                if (step.Seconds > most)
                    yield return $"{step.Name} took {step.Seconds:0.#} s instead of {most:0}";
                if (step.Idle > LongestIdle)
                    yield return $"{step.Name} left nothing to do for {step.Idle:0.#} s instead of {LongestIdle:0}";
            }
        }
    }

    public void Count(double seconds, string step, bool isIdle, string? errand)
    {
        if (steps.Count == 0 || Step != step)
            steps.Add(new Entry(step));
        steps[^1].Seconds += seconds;
        if (isIdle)
            steps[^1].Idle += seconds;
        if (errand is not null)
            steps[^1].Fetched[errand] = steps[^1].Fetched.GetValueOrDefault(errand) + seconds;
    }

    public override string ToString()
    {
        var text = new StringBuilder("step               took   idle  newcomer    plan\n");
        double clock = 0;
        foreach (var step in steps)
        {
            clock += step.Seconds * Newcomer;
            string planned = plan.TryGetValue(step.Name, out int minute) ? $"{minute} min" : "";
            text.Append(
                $"{step.Name,-17}{step.Seconds,4:0} s{step.Idle,5:0} s{TimeSpan.FromSeconds(clock),10:h\\:mm\\:ss}{planned,8}   {List(step.Fetched)}\n");
        }
        return text.Append($"fetched altogether: {List(Fetched)}\n").ToString();

        static string List(IEnumerable<KeyValuePair<string, double>> fetched) =>
            string.Join(", ",
                fetched.OrderByDescending(static one => one.Value).Select(static one => $"{one.Key} {one.Value:0} s"));
    }

    sealed class Entry(string name)
    {
        public string Name => name;

        /// <summary>Idle is who waits and finds nothing to do.</summary>
        public double Seconds;
        public double Idle;

        /// <summary>The seconds that each thing took that was asked for.</summary>
        public readonly Dictionary<string, double> Fetched = [];
    }
}
