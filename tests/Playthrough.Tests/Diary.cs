using System;
using System.Collections.Generic;
using System.Linq;
using System.Text;

namespace Dunefall.Playthrough.Tests;

/// How long each step of the story takes, in seconds of the game.
sealed class Diary
{
    /// The first steps are shorter than the later ones, and the first reward comes within half a minute.
    static readonly Dictionary<string, double> longest = new()
    {
        ["opening"] = 10, ["yard_chest"] = 20, ["yard_sand"] = 90, ["sieve"] = 60, ["tool_bench"] = 30, ["pickaxe_1"] = 50, ["boulders"] = 40,
        ["green_sand"] = 60, ["tree_1"] = 60, ["vac_bench"] = 60, ["vacuum_2"] = 60, ["plank"] = 60, ["west_sand"] = 60,
        ["house_a"] = 90, ["mira"] = 60, ["east_sand"] = 90, ["basin"] = 120, ["pump"] = 120, ["water"] = 60, ["bram"] = 60, ["tree_2"] = 120,
    };

    /// A newcomer needs a quarter more time than the stranger, who never looks for anything. At no card he should be longer
    /// than four minutes, and nobody should wait without something to do.
    const double Newcomer = 1.25, LongestLater = 240 / Newcomer, LongestIdle = 20;

    /// The minute in which each step should end; what else there is happens on journeys.
    static readonly Dictionary<string, int> plan = new()
    {
        ["yard_chest"] = 0, ["yard_sand"] = 1, ["sieve"] = 2, ["tool_bench"] = 2, ["pickaxe_1"] = 3, ["boulders"] = 3, ["green_sand"] = 4, ["tree_1"] = 5, ["vac_bench"] = 5, ["vacuum_2"] = 6,
        ["plank"] = 7, ["west_sand"] = 8, ["house_a"] = 9, ["mira"] = 9, ["east_sand"] = 10, ["basin"] = 11, ["pump"] = 12, ["water"] = 13, ["bram"] = 13, ["tree_2"] = 14,
        ["field_gate"] = 15, ["field_sand"] = 17, ["corn_bed"] = 19, ["can"] = 19, ["corn_water"] = 20, ["kitchen"] = 23, ["corn"] = 23, ["soup"] = 25, ["pickaxe_2"] = 26, ["trunks"] = 27,
        ["house_b"] = 28, ["glassworks"] = 30, ["vacuum_3"] = 33, ["works_sand"] = 34, ["joss"] = 35, ["stall"] = 36, ["tree_3"] = 37, ["burner"] = 38, ["lattice"] = 39, ["heights_sand"] = 40,
        ["pickaxe_3"] = 43, ["house_c"] = 46, ["ada"] = 46, ["road"] = 47, ["take_wren_home"] = 53, ["cabin"] = 55, ["tomatoes"] = 58, ["shop"] = 61, ["tower"] = 64, ["house_d"] = 67,
        ["take_them_home"] = 75, ["basin_2"] = 76, ["bike"] = 78, ["house_e"] = 81, ["tree_4"] = 83, ["bring_seed_home"] = 91, ["feast"] = 94, ["house_a2"] = 97, ["tree_5"] = 99,
    };

    readonly List<Entry> steps = [];

    public string Step => steps[^1].Name;
    public double SecondsInStep => steps[^1].Seconds;
    public double MinutesOfNewcomer => steps.Sum(static step => step.Seconds) * Newcomer / 60;

    /// "shop took 201 s instead of 192".
    public IEnumerable<string> TooLong
    {
        get
        {
            foreach (var step in steps)
            {
                double most = longest.GetValueOrDefault(step.Name, LongestLater);
                if (step.Seconds > most)
                    yield return $"{step.Name} took {step.Seconds:0} s instead of {most:0}";
                if (step.Idle > LongestIdle)
                    yield return $"{step.Name} left nothing to do for {step.Idle:0} s instead of {LongestIdle:0}";
            }
        }
    }

    public void Count(double seconds, string step, bool isIdle)
    {
        if (steps.Count == 0 || Step != step)
            steps.Add(new Entry(step));
        steps[^1].Seconds += seconds;
        if (isIdle)
            steps[^1].Idle += seconds;
    }

    public override string ToString()
    {
        var text = new StringBuilder("step               took   idle   clock    plan\n");
        double clock = 0;
        foreach (var step in steps)
            text.Append($"{step.Name,-17}{step.Seconds,4:0} s{step.Idle,5:0} s{TimeSpan.FromSeconds(clock += step.Seconds),8:h\\:mm\\:ss}{(plan.TryGetValue(step.Name, out int minute) ? minute + " min" : ""),8}\n");
        return text.ToString();
    }

    sealed class Entry(string name)
    {
        public string Name => name;

        /// Idle is who waits and finds nothing to do.
        public double Seconds, Idle;
    }
}
