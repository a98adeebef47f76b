using static Dunefall.Content.Quests.Deed;
using static Dunefall.Content.Quests.Goal;

namespace Dunefall.Content.Quests;

/// The story of the village, a line a step. See docs/add-a-quest-step.md.
public static class VillageStory
{
    public static readonly QuestLine Line = new(
        new("yard_chest", Break("Yard Chest")) { picture = "i_chest" },
        new("yard_sand", Clear("Sand Yard")) { picture = "i_sand" },
        new("sieve", Fill("Sieve In", 10)) { picture = "sieve", hand = true, lead = "Sieve In", gems = 1 },
        new("tool_bench", Build("Tool Bench")) { picture = "tool_bench", show = "Tool Bench" },
        new("pickaxe_1", Build("Pickaxe")) { picture = "pickaxe_1", gems = 1, pause = 2.5f },
        new("boulders", Break("Path Boulders")) { picture = "path_boulder_2", show = "Path Boulders", lasting = [Open("Green Zone")] },
        new("green_sand", Clear("Sand Green")) { picture = "i_sand", show = "Tree of Life" },
        new("tree_1", Build("Tree of Life")) { picture = "tree_of_life_1", gems = 3 },
        new("vac_bench", Build("Vacuum Bench")) { picture = "vacuum_bench" },
        new("vacuum_2", Improve("Vacuum", 2)) { picture = "hoover_2", gems = 1, pause = 2.5f, lasting = [Use("Craft Table")] },
        new("west_sand", Clear("Sand West")) { picture = "i_sand", show = "Sand West" },
        new("soon") { picture = "tree_of_life_1" });
}
