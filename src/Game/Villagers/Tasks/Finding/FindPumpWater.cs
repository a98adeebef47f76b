using Dunefall.Game.Production.Water;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Tasks.Finding;

/// <summary>Finds a water pump. The villager doesn't claim it yet, so somebody else can still get there
/// first.</summary>
public sealed class FindPumpWater(VillagerMind me, float findRadius, LayerMask findMask)
    : Finder<WaterPump>(me, findRadius, findMask)
{
    protected override WaterPump? Known { get => Me.pump; set => Me.pump = value; }

    protected override bool Fits(WaterPump one) => one.IsActive;

    protected override void Take(WaterPump found)
    {
        Me.smartObject = found.workSlot;
        Me.enter = found.WorkSlot;
    }
}
