using Dunefall.Game.Places;
using Dunefall.Game.Player.ShowMeHow;

namespace Dunefall.Content.Villagers;

/// Everybody who will live in the village, a line a person. See docs/add-a-villager.md.
public sealed partial record Villager
{
    public static readonly Villager
        Mira = new() { name = "Mira", isGirl = true, work = SmartObjectTag.WaterPump },
        Bram = new() { name = "Bram", work = SmartObjectTag.Kitchen },
        Joss = new() { name = "Joss", work = SmartObjectTag.WorkbenchVaccumTool },
        Tilda = new() { name = "Tilda", isGirl = true, work = SmartObjectTag.WorkbenchPickaxe },
        Ada = new() { name = "Ada", isGirl = true, work = SmartObjectTag.Idle },
        Wren = new() { name = "Wren", isGirl = true, work = SmartObjectTag.FarmIdle, trade = SMHType.Farmer },
        Hugo = new() { name = "Hugo", work = SmartObjectTag.WaterPump, trade = SMHType.Plumber },
        Nils = new() { name = "Nils", work = SmartObjectTag.ShopSeller },
        Edda = new() { name = "Edda", isGirl = true, work = SmartObjectTag.StreetIdle },
        Sol = new() { name = "Sol", work = SmartObjectTag.Kitchen },
        Pip = new() { name = "Pip", work = SmartObjectTag.FarmIdle },
        Gus = new() { name = "Gus", work = SmartObjectTag.Idle };

    /// The key in saves, which never changes, and the end of the model's name.
    public required string name { get; init; }
    public bool isGirl { get; init; }

    /// What he likes best when several places are free.
    public SmartObjectTag work { get; init; }
    public SMHType trade { get; init; }
}
