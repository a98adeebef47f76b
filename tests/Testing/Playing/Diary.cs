using System.Linq;
using System.Text;

namespace Dunefall.Testing;

/// <summary>Notes how long each step of the story takes, in seconds of the game, and complains about steps that take
/// too long.</summary>
sealed class Diary
{
    /// <summary>Most seconds that each of the first steps may take. They are shorter than later ones, so that the first
    /// reward comes within half a minute.</summary>
    static readonly Dictionary<string, double> mostSeconds = new()
    {
        ["opening"] = 10, ["yard_chest"] = 20, ["yard_sand"] = 90, ["sieve"] = 60,
        ["tool_bench"] = 30, ["pickaxe_1"] = 50, ["boulders"] = 40,
        ["green_sand"] = 60, ["tree_1"] = 60, ["vac_bench"] = 60,
        ["vacuum_2"] = 60, ["plank"] = 60, ["west_sand"] = 60, ["house_a"] = 90,
        ["free_mira"] = 60, ["mira"] = 60, ["east_sand"] = 90,
        ["basin"] = 120, ["water_pump"] = 90, ["pump"] = 90, ["water"] = 60,
        ["free_bram"] = 60, ["bram"] = 60, ["tree_2"] = 120,
    };

    /// <summary>Factor by which a real newcomer is slower than the simulated player, who never has to look for
    /// anything.</summary>
    const double NewcomerFactor = 1.25;

    /// <summary>Most seconds that any later step may take. For a real newcomer these are three minutes.</summary>
    const double MostSecondsInStep = 180 / NewcomerFactor;

    /// <summary>Most seconds in a step for which the player may wait with nothing to do.</summary>
    const double MostSecondsIdle = 20;

    /// <summary>Minutes that the whole story should take a newcomer, at least.</summary>
    const int LeastMinutes = 90;

    /// <summary>Minutes that the whole story should take a newcomer, at most.</summary>
    const int MostMinutes = 110;

    /// <summary>Most minutes that a newcomer should spend on fetching one kind of thing.</summary>
    const int MostMinutesFetching = 10;

    /// <summary>Minute of the game in which a newcomer should finish each step. Steps that aren't listed take place on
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
    double MinutesOfNewcomer => steps.Sum(static step => step.Seconds) * NewcomerFactor / 60;

    IEnumerable<KeyValuePair<string, double>> Fetched => steps.SelectMany(static step => step.Fetched)
        .GroupBy(static one => one.Key,
            static (thing, times) => KeyValuePair.Create(thing, times.Sum(static one => one.Value)));

    /// <summary>Returns what took too long or was over too soon, such as "shop took 201 s instead of 192".</summary>
    public IEnumerable<string> Complaints
    {
        get
        {
            if (MinutesOfNewcomer is < LeastMinutes or > MostMinutes)
                yield return $"the story takes a newcomer {MinutesOfNewcomer:0.0} minutes "
                    + $"instead of {LeastMinutes} to {MostMinutes}";
            foreach (var (thing, seconds) in Fetched)
                if (seconds * NewcomerFactor / 60 is > MostMinutesFetching and var minutes)
                    yield return $"fetching {thing} takes {minutes:0.0} minutes instead of {MostMinutesFetching}";
            foreach (var step in steps)
            {
                double most = mostSeconds.GetValueOrDefault(step.Name, MostSecondsInStep);
                if (step.Seconds > most)
                    yield return $"{step.Name} took {step.Seconds:0.#} s instead of {most:0}";
                if (step.Idle > MostSecondsIdle)
                    yield return $"{step.Name} left nothing to do for {step.Idle:0.#} s instead of {MostSecondsIdle:0}";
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
            clock += step.Seconds * NewcomerFactor;
            string planned = plan.TryGetValue(step.Name, out int minute) ? $"{minute} min" : "";
            text.Append(
                $"{step.Name,-17}{step.Seconds,4:0} s{step.Idle,5:0} s{TimeSpan.FromSeconds(clock),10:h\\:mm\\:ss}"
                + $"{planned,8}   {List(step.Fetched)}\n");
        }
        return text.Append($"fetched altogether: {List(Fetched)}\n").ToString();

        static string List(IEnumerable<KeyValuePair<string, double>> fetched) =>
            string.Join(", ",
                fetched.OrderByDescending(static one => one.Value).Select(static one => $"{one.Key} {one.Value:0} s"));
    }

    sealed class Entry(string name)
    {
        public string Name => name;

        public double Seconds;

        /// <summary>Seconds of the step in which the player waited and had nothing to do.</summary>
        public double Idle;

        /// <summary>Seconds that the player spent on fetching each kind of thing.</summary>
        public readonly Dictionary<string, double> Fetched = [];
    }
}
