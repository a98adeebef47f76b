using Dunefall.Content.People;
using Dunefall.Game.Places;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Content.Villagers;

/// <summary>The people who will live in the village, one entry each. See docs/add-a-villager.md.</summary>
public sealed partial record Villager
{
    public static readonly Villager
        Mira = new() { Name = "Mira", Manner = Manner.Mira, IsGirl = true, Work = SmartObjectTag.WaterPump },
        Bram = new()
        {
            Name = "Bram", Manner = Manner.Bram, Work = SmartObjectTag.Kitchen,
            FirstWords = "npc_thanks_2", Theme = (UPEnumType.Kitchen, 1),
        },
        Joss = new()
        {
            Name = "Joss", Manner = Manner.Joss, Work = SmartObjectTag.WorkbenchVaccumTool, FirstWords = "npc_thanks_3"
        },
        Tilda = new()
        {
            Name = "Tilda", Manner = Manner.Tilda, IsGirl = true, Work = SmartObjectTag.WorkbenchPickaxe, Party = "Eat"
        },
        Ada = new()
        {
            Name = "Ada", Manner = Manner.Ada, IsGirl = true, Work = SmartObjectTag.Idle, Theme = (UPEnumType.Tower, 1)
        },
        Wren = new()
        {
            Name = "Wren", Manner = Manner.Wren, IsGirl = true, Work = SmartObjectTag.FarmIdle,
            Trade = SMHType.Farmer, FirstWords = "npc_wren_freed_says",
        },
        Hugo = new()
        {
            Name = "Hugo", Manner = Manner.Hugo, Work = SmartObjectTag.WaterPump,
            Trade = SMHType.Plumber, FirstWords = "npc_hugo_freed_says",
            Theme = (UPEnumType.WaterCollector, 2),
        },
        Nils = new()
        {
            Name = "Nils", Manner = Manner.Nils, Work = SmartObjectTag.ShopSeller, FirstWords = "npc_nils_freed_says"
        },
        Edda = new()
        {
            Name = "Edda", Manner = Manner.Edda, IsGirl = true, Work = SmartObjectTag.StreetIdle, Party = "Drum"
        },
        Sol = new() { Name = "Sol", Manner = Manner.Sol, Work = SmartObjectTag.Kitchen, Party = "Eat" },
        Pip = new() { Name = "Pip", Manner = Manner.Pip, Work = SmartObjectTag.FarmIdle },
        Gus = new() { Name = "Gus", Manner = Manner.Gus, Work = SmartObjectTag.Idle, Party = "Sit" };

    /// <summary>Key of the villager in saves, which must never change.</summary>
    public required string Name { get; init; }
    public required Manner Manner { get; init; }
    public bool IsGirl { get; init; }

    /// <summary>Work that the villager prefers when several places are free.</summary>
    public SmartObjectTag Work { get; init; }
    public SMHType Trade { get; init; }

    /// <summary>Key of the text that the villager says when he is freed.</summary>
    public string FirstWords { get; init; } = "npc_thanks_1";

    /// <summary>The building that the villager talks about in quiet moments, and its level. Until that level is
    /// reached, he says another text instead, "npc_…_hopes".</summary>
    public (UPEnumType Panel, int Level)? Theme { get; init; }

    /// <summary>Animation that the villager plays at a feast.</summary>
    public string Party { get; init; } = "Dance";
}
