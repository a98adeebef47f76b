using Dunefall.Content.People;
using Dunefall.Game.Places;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Content.Villagers;

/// <summary>The people who will live in the village, one entry each. See docs/add-a-villager.md.</summary>
public sealed partial record Villager
{
    public static readonly Villager
        Mira = new() { name = "Mira", manner = Manner.Mira, isGirl = true, work = SmartObjectTag.WaterPump },
        Bram = new()
        {
            name = "Bram", manner = Manner.Bram, work = SmartObjectTag.Kitchen,
            party = "Stir", firstWords = "npc_thanks_2", theme = (UPEnumType.Kitchen, 1),
        },
        Joss = new()
        {
            name = "Joss", manner = Manner.Joss, work = SmartObjectTag.WorkbenchVaccumTool, firstWords = "npc_thanks_3"
        },
        Tilda = new()
        {
            name = "Tilda", manner = Manner.Tilda, isGirl = true, work = SmartObjectTag.WorkbenchPickaxe, party = "Eat"
        },
        Ada = new()
        {
            name = "Ada", manner = Manner.Ada, isGirl = true, work = SmartObjectTag.Idle, theme = (UPEnumType.Tower, 1)
        },
        Wren = new()
        {
            name = "Wren", manner = Manner.Wren, isGirl = true, work = SmartObjectTag.FarmIdle,
            trade = SMHType.Farmer, firstWords = "npc_wren_freed_says",
        },
        Hugo = new()
        {
            name = "Hugo", manner = Manner.Hugo, work = SmartObjectTag.WaterPump,
            trade = SMHType.Plumber, firstWords = "npc_hugo_freed_says",
            theme = (UPEnumType.WaterCollector, 2),
        },
        Nils = new()
        {
            name = "Nils", manner = Manner.Nils, work = SmartObjectTag.ShopSeller, firstWords = "npc_nils_freed_says"
        },
        Edda = new()
        {
            name = "Edda", manner = Manner.Edda, isGirl = true, work = SmartObjectTag.StreetIdle, party = "Drum"
        },
        Sol = new() { name = "Sol", manner = Manner.Sol, work = SmartObjectTag.Kitchen, party = "Eat" },
        Pip = new() { name = "Pip", manner = Manner.Pip, work = SmartObjectTag.FarmIdle },
        Gus = new() { name = "Gus", manner = Manner.Gus, work = SmartObjectTag.Idle, party = "Sit" };

    /// <summary>Key of the villager in saves, which must never change.</summary>
    public required string name { get; init; }
    public required Manner manner { get; init; }
    public bool isGirl { get; init; }

    /// <summary>Work that the villager prefers when several places are free.</summary>
    public SmartObjectTag work { get; init; }
    public SMHType trade { get; init; }

    /// <summary>Key of the text that the villager says when he is freed.</summary>
    public string firstWords { get; init; } = "npc_thanks_1";

    /// <summary>The building that the villager talks about in quiet moments, and its level. Until that level is
    /// reached, he says another text instead, "npc_…_hopes".</summary>
    public (UPEnumType Panel, int Level)? theme { get; init; }

    /// <summary>Animation that the villager plays at a feast.</summary>
    public string party { get; init; } = "Dance";
}
